export { PhotoViewerScreen as default } from '@/screens/Photo/photoViewerScreen';
