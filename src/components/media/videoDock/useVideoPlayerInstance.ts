import { useEffect, useState } from 'react';
import { type DockVideo, useVideoDockStore } from '@/data/videoDock/videoDockStore';
import { useVideoPlayerEvent } from '@/platform/videoPlayer';
import { createDockPlayer } from './dockPlayer';

/** The one player of the dock, which lives as long as the dock shows a video. */
export function useVideoPlayerInstance(
  video: DockVideo | null,
  { timeUpdateInterval = 0 }: { timeUpdateInterval?: number } = {},
) {
  const [dockPlayer] = useState(createDockPlayer);
  const [isPlaying, setPlaying] = useState(false);
  const retryNonce = useVideoDockStore((state) => state.retryNonce);
  const { player, savePosition } = dockPlayer;

  useVideoPlayerEvent(player, 'playingChange', (event) => setPlaying(event.isPlaying));
  useVideoPlayerEvent(player, 'statusChange', ({ status }) => {
    if (status === 'error') setPlaying(false);
  });
  useEffect(() => {
    player.timeUpdateEventInterval = timeUpdateInterval;
  }, [player, timeUpdateInterval]);
  useEffect(() => dockPlayer.show(video, retryNonce), [dockPlayer, video, retryNonce]);
  useEffect(() => () => dockPlayer.release(), [dockPlayer]);

  return { player, isPlaying, savePosition };
}
