export { ToastCloseButton } from '../Toast';
export { AppToaster, TOAST_EXIT_MS } from './appToaster';
