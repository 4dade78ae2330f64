import type { VideoPlayer, VideoSource, VideoViewProps } from './types';

export type * from './types';
export { useVideoPlayerEvent } from './useVideoPlayerEvent';

/** Loaded with the first video: it has no part in the start of the app. */
const sdk = (): typeof import('expo-video') => require('expo-video');

/** A player that its owner releases. */
export const createVideoPlayer = (source: VideoSource = null): VideoPlayer =>
  sdk().createVideoPlayer(source);

/**
 * One player for each source, released when the source changes and when its owner goes. `setup`
 * runs once on every new player.
 */
export const useVideoPlayer = (
  source: VideoSource,
  setup?: (player: VideoPlayer) => void,
): VideoPlayer => sdk().useVideoPlayer(source, setup);

export function VideoView({ player, ...props }: VideoViewProps) {
  const { VideoView: PhoneVideoView } = sdk();
  return (
    <PhoneVideoView
      {...props}
      accessibilityLabel={props['aria-label']}
      player={player as import('expo-video').VideoPlayer}
    />
  );
}
