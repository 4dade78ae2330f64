import { useEffect, useEffectEvent } from 'react';
import {
  useVideoPlayerEvent,
  type VideoPlayer,
  type VideoPlayerStatus,
} from '@/platform/videoPlayer';

/** Tells of every status of a player, the one it has reached before anybody listened included. */
export function usePlayerStatus(
  player: VideoPlayer,
  onStatus: (status: VideoPlayerStatus) => void,
): void {
  const report = useEffectEvent(onStatus);
  useVideoPlayerEvent(player, 'statusChange', ({ status }) => onStatus(status));
  useEffect(() => report(player.status), [player]);
}
