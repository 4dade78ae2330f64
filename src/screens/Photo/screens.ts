export { PhotoViewerScreen } from './photoViewerScreen';
