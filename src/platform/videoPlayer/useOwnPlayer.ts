import { useEffect, useMemo } from 'react';
import type { VideoPlayer, VideoSource } from './types';

/** One player for each source, released when the source changes and when its owner goes. */
export function useOwnPlayer(
  create: (source: VideoSource) => VideoPlayer,
  source: VideoSource,
  setup?: (player: VideoPlayer) => void,
): VideoPlayer {
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new set-up makes no new player
  const player = useMemo(() => {
    const created = create(source);
    setup?.(created);
    return created;
  }, [source]);
  useEffect(() => () => player.release(), [player]);
  return player;
}
