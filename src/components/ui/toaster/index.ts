export { ToastCloseButton } from '../Toast';
export { AppToaster } from './appToaster';
export { TOAST_EXIT_MS } from './exit';
