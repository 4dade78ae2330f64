export { DocumentViewerScreen } from './documentViewerScreen';
