export {
  getPhotoViewerTarget,
  PHOTO_ZOOM,
  type PhotoViewerTarget,
  setPhotoViewerTarget,
} from './photoViewerTarget';
export { PhotoZoomLink } from './photoZoomLink';
