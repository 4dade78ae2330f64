export { PhotoViewerScreen as default } from '@/screens/MediaViewer/photoRoute/photoViewerScreen';
