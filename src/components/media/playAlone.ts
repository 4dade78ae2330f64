import type { VideoPlayer } from '@/platform/videoPlayer';

let heard: VideoPlayer | undefined;

/** A player may have been let go already; then there is nothing to pause. */
export function pausePlayer(player: VideoPlayer): void {
  try {
    player.pause();
  } catch {}
}

/** Pauses the video that is heard whenever this one starts to sound, until the function returned is called. */
export function playAlone(player: VideoPlayer): () => void {
  const takeOver = () => {
    if (player.muted || player === heard) return;
    if (heard) pausePlayer(heard);
    heard = player;
  };
  if (player.playing) takeOver();
  const subscription = player.addListener('playingChange', ({ isPlaying }) => {
    if (isPlaying) takeOver();
  });
  return () => {
    subscription.remove();
    if (heard === player) heard = undefined;
  };
}
