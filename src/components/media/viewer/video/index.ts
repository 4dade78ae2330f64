export { pausePlayer } from '@/components/media/playAlone';
export { useStoppingVideoPlayer } from './useStoppingVideoPlayer';
export { useVideoFacade, type VideoFacade, type VideoFacadeOptions } from './useVideoFacade';
export { VideoBody, type VideoBodyProps } from './videoBody';
export { VideoLightbox, type VideoLightboxLabels, type VideoLightboxProps } from './videoLightbox';
