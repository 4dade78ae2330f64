import { useEffect, useLayoutEffect } from 'react';
import { pausePlayer, playAlone } from '@/components/media/playAlone';
import { useVideoPlayer, type VideoPlayer, type VideoSource } from '@/platform/videoPlayer';

/**
 * A player that falls silent the moment its source is given up or its owner goes, and silences any
 * other when it starts. `setup` runs once for every source.
 */
export function useStoppingVideoPlayer(
  source: VideoSource,
  setup: (player: VideoPlayer) => void,
): VideoPlayer {
  const player = useVideoPlayer(source, setup);
  // In the layout phase: the player itself is let go after it.
  useLayoutEffect(() => () => pausePlayer(player), [player]);
  useEffect(() => playAlone(player), [player]);
  return player;
}
