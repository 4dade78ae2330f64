import { useLayoutEffect } from 'react';
import { useVideoPlayer, type VideoPlayer, type VideoSource } from '@/platform/videoPlayer';

/** A player may have been let go already; then there is nothing to pause. */
export function pausePlayer(player: VideoPlayer): void {
  try {
    player.pause();
  } catch {}
}

/**
 * A player that falls silent the moment its source is given up or its owner goes. `setup` runs once
 * for every source.
 */
export function useStoppingVideoPlayer(
  source: VideoSource,
  setup: (player: VideoPlayer) => void,
): VideoPlayer {
  const player = useVideoPlayer(source, setup);
  // In the layout phase: the player itself is let go after it.
  useLayoutEffect(() => () => pausePlayer(player), [player]);
  return player;
}
