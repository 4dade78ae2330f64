export { ToastCloseButton } from '@/components/ui/Toast';
export { AppToaster } from './deferredToaster';
