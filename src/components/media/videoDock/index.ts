export {
  createVideoDockStore,
  type DockVideo,
  setVideoDockStorage,
  useIsVideoDockVisible,
  useVideoDockStore,
} from '@/data/videoDock/videoDockStore';
export { useVideoDockReservation, useVideoDockSpace } from './dockSpace';
export {
  DOCK_HEIGHT,
  DOCK_THUMB_WIDTH,
  dockBarRect,
  dockOccupiedHeight,
  dockScale,
  dockThumbRect,
} from './geometry';
export { playbackState } from './playbackState';
export { useVideoDockSeams } from './seams';
export { useVideoSurface, type VideoSurfaceHandle } from './useVideoSurface';
export { VideoDockHost } from './videoDockHost';
export { VideoSlot } from './videoSlot';
