import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { VideoPlayer } from '@/platform/videoPlayer';
import { subscribeAppLifecycle } from '@/utils/appLifecycle';
import { useSyncedRef } from '@/utils/react/useSyncedRef';
import { followPlayback, type PlaybackListener } from './heroPlayback';

/** Follows the player as long as there is one. */
export function useHeroPlayback(
  player: VideoPlayer,
  isActive: boolean,
  listener: PlaybackListener,
): void {
  const latest = useSyncedRef(listener);
  const clock = useRef({ lastAt: 0 });
  const [playback, setPlayback] = useState<ReturnType<typeof followPlayback>>();

  useEffect(() => {
    const followed = followPlayback(player, () => latest.current, clock.current);
    setPlayback(followed);
    return followed.stop;
  }, [player, latest]);

  // A screen may be gone before it has heard that it is being left; the player goes after this phase.
  useLayoutEffect(() => () => playback?.readPosition(), [playback]);

  useEffect(() => {
    if (!isActive) playback?.pause();
  }, [playback, isActive]);

  useEffect(() => {
    if (!playback || !isActive) return;
    return subscribeAppLifecycle((phase) => {
      if (phase === 'background') playback.leaveApp();
      else playback.returnToApp();
    });
  }, [playback, isActive]);
}
