import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import { BrowserPlayer } from './browserPlayer';
import type { VideoPlayer, VideoSource, VideoViewProps } from './types';
import { useOwnPlayer } from './useOwnPlayer';

export type * from './types';
export { useVideoPlayerEvent } from './useVideoPlayerEvent';

export const createVideoPlayer = (source: VideoSource = null): VideoPlayer =>
  new BrowserPlayer(source);

export const useVideoPlayer = (source: VideoSource, setup?: (player: VideoPlayer) => void) =>
  useOwnPlayer(createVideoPlayer, source, setup);

export function VideoView({
  player,
  contentFit = 'contain',
  nativeControls = true,
  fullscreenOptions,
  onFullscreenEnter,
  onFullscreenExit,
  allowsPictureInPicture = false,
  startsPictureInPictureAutomatically: _startsPictureInPictureAutomatically,
  surfaceType: _surfaceType,
  useExoShutter: _useExoShutter,
  ...props
}: VideoViewProps) {
  const host = useRef<View>(null);
  const { element } = player as BrowserPlayer;
  const canFillScreen = fullscreenOptions?.enable ?? true;

  useLayoutEffect(() => {
    const frame = host.current as unknown as HTMLElement;
    frame.append(element);
    return () => {
      // Another view may have taken the picture since.
      if (element.parentElement === frame) (player as BrowserPlayer).park();
    };
  }, [player, element]);

  useLayoutEffect(() => {
    element.style.objectFit = contentFit;
    element.controls = nativeControls;
    element.disablePictureInPicture = !allowsPictureInPicture;
    element.setAttribute('controlslist', canFillScreen ? 'nodownload' : 'nodownload nofullscreen');
  }, [element, contentFit, nativeControls, allowsPictureInPicture, canFillScreen]);

  const onFullscreenChange = useEffectEvent(() =>
    document.fullscreenElement === element ? onFullscreenEnter?.() : onFullscreenExit?.(),
  );
  useEffect(() => {
    const listener = () => onFullscreenChange();
    element.addEventListener('fullscreenchange', listener);
    return () => element.removeEventListener('fullscreenchange', listener);
  }, [element]);

  return <View {...props} ref={host} />;
}
