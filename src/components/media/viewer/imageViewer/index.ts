export { ImageViewer, type ImageViewerProps } from './imageViewer';
export { ImageViewerModal } from './imageViewerModal';
