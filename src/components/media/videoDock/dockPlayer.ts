import { playAlone } from '@/components/media/playAlone';
import { type DockVideo, useVideoDockStore } from '@/data/videoDock/videoDockStore';
import { createVideoPlayer, type VideoPlayer } from '@/platform/videoPlayer';
import { playbackState } from './playbackState';

/** A position this close to the end, in seconds, means that the video was watched. */
const END_SECONDS = 1;

type Load = { video: DockVideo; startAt: number; isComplete: boolean };

/** What a player left unfinished, when the app's screens were built anew around its video. */
let interrupted: Load | null = null;

/** Plays the dock's videos, one after the other, in one player. */
export interface DockPlayer {
  player: VideoPlayer;
  /** Another `retryNonce` than the last one loads the same video again. */
  show(video: DockVideo | null, retryNonce: number): void;
  savePosition(): void;
  release(): void;
}

export function createDockPlayer(): DockPlayer {
  const player = createVideoPlayer();
  player.staysActiveInBackground = true;
  player.preservesPitch = true;

  const stopPlayingAlone = playAlone(player);

  let load: Load | null = null;
  let seenRetry = useVideoDockStore.getState().retryNonce;

  const isAtEnd = (seconds: number) =>
    player.duration > 0 && seconds >= player.duration - END_SECONDS;

  const start = (startAt: number) => {
    if (isAtEnd(startAt || player.currentTime)) player.currentTime = 0;
    else if (startAt > 0) player.currentTime = startAt;
    player.play();
    playbackState.isPlaying = true;
  };

  const reachedIn = ({ isComplete, startAt }: Load) =>
    (isComplete && player.currentTime) || startAt;

  const savePosition = () => {
    // Until its source has come, the player still stands where the video before it was left.
    if (load?.isComplete) {
      useVideoDockStore.getState().savePosition(load.video.id, player.currentTime);
    }
  };

  const open = async (url: string, current: Load) => {
    load = current;
    const { setPlaybackStatus } = useVideoDockStore.getState();
    setPlaybackStatus('loading');
    try {
      await player.replaceAsync(url);
    } catch {
      if (load !== current) return;
      playbackState.isPlaying = false;
      setPlaybackStatus('failed');
      return;
    }
    if (load !== current) return;
    current.isComplete = true;
    if (useVideoDockStore.getState().playbackStatus === 'failed') return;
    start(current.startAt);
    if (useVideoDockStore.getState().playbackStatus === 'loading') setPlaybackStatus('ready');
  };

  /** Where a video ends is often known only after it was told where to start. */
  const restartIfWatched = () => {
    if (!load?.isComplete || load.startAt === 0 || !isAtEnd(load.startAt)) return;
    load.startAt = 0;
    player.currentTime = 0;
    player.play();
  };

  player.addListener('sourceLoad', restartIfWatched);
  player.addListener('playingChange', ({ isPlaying }) => {
    playbackState.isPlaying = isPlaying;
  });
  player.addListener('statusChange', ({ status }) => {
    if (!load) return;
    const { setPlaybackStatus } = useVideoDockStore.getState();
    if (status === 'error') {
      playbackState.isPlaying = false;
      setPlaybackStatus('failed');
    } else if (status === 'readyToPlay') {
      restartIfWatched();
      setPlaybackStatus('ready');
    } else if (status === 'loading') {
      setPlaybackStatus('loading');
    }
  });

  return {
    player,
    show(video, retryNonce) {
      const isRetry = retryNonce !== seenRetry;
      seenRetry = retryNonce;
      if (!video) {
        load = null;
        player.pause();
        playbackState.isPlaying = false;
        return;
      }
      const { id, url, startAt = 0 } = video;
      const previous = load?.video.id === id ? load : null;
      if (previous && !isRetry) {
        previous.video = video;
        // A source that is still on its way starts there once it has come.
        if (!previous.isComplete) previous.startAt = startAt || previous.startAt;
        else start(startAt);
        return;
      }
      savePosition();
      // A video that failed, or lost its player, goes on where it broke off.
      const brokeOffAt = previous
        ? reachedIn(previous)
        : interrupted?.video === video && interrupted.startAt;
      interrupted = null;
      void open(url, { video, startAt: brokeOffAt || startAt, isComplete: false });
    },
    savePosition,
    release() {
      savePosition();
      const isInterrupted = load?.video === useVideoDockStore.getState().activeVideo;
      interrupted = load && isInterrupted ? { ...load, startAt: reachedIn(load) } : null;
      load = null;
      stopPlayingAlone();
      playbackState.isPlaying = false;
      player.pause();
      player.release();
    },
  };
}
