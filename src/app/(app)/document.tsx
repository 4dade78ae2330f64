export { DocumentViewerScreen as default } from '@/screens/Documents/documentViewerScreen';
