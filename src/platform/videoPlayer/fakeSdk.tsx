import { View, type ViewProps } from 'react-native';
import type { VideoPlayer, VideoPlayerEvents, VideoSource, VideoViewProps } from './types';
import { useOwnPlayer } from './useOwnPlayer';

/** Stands in for the phone's player in tests, which set its clock and send its events. */
export class FakeVideoPlayer implements VideoPlayer {
  status: VideoPlayer['status'] = 'idle';
  playing = false;
  duration = 0;
  videoTrack: VideoPlayer['videoTrack'] = null;
  currentTime = 0;
  loop = false;
  muted = false;
  playbackRate = 1;
  preservesPitch = true;
  staysActiveInBackground = false;
  showNowPlayingNotification = false;
  timeUpdateEventInterval = 0;
  isReleased = false;
  /** Answers the next `replaceAsync`; a test may put a failing or a late one in its place. */
  load: (source: VideoSource) => Promise<void> = async () => {};
  private listeners = new Map<string, Set<(event: never) => void>>();

  constructor(public source: VideoSource) {
    fakePlayers.push(this);
  }

  play() {
    this.setPlaying(true);
  }

  pause() {
    this.setPlaying(false);
  }

  replaceAsync(source: VideoSource) {
    this.source = source;
    this.currentTime = 0;
    this.send('sourceChange', {});
    return this.load(source);
  }

  release() {
    this.isReleased = true;
    this.listeners.clear();
  }

  addListener<Name extends keyof VideoPlayerEvents>(name: Name, listener: VideoPlayerEvents[Name]) {
    const listeners = this.listeners.get(name) ?? new Set();
    this.listeners.set(name, listeners.add(listener));
    return { remove: () => void listeners.delete(listener) };
  }

  send<Name extends keyof VideoPlayerEvents>(
    name: Name,
    ...[event]: Parameters<VideoPlayerEvents[Name]>
  ) {
    for (const listener of this.listeners.get(name) ?? []) listener(event as never);
  }

  setStatus(status: VideoPlayer['status']) {
    this.status = status;
    this.send('statusChange', { status });
  }

  private setPlaying(isPlaying: boolean) {
    if (isPlaying === this.playing) return;
    this.playing = isPlaying;
    this.send('playingChange', { isPlaying });
  }
}

/** Every player made since the test file started, the newest last. */
export const fakePlayers: FakeVideoPlayer[] = [];

export const createVideoPlayer = (source: VideoSource) => new FakeVideoPlayer(source);

export const useVideoPlayer = (source: VideoSource, setup?: (player: VideoPlayer) => void) =>
  useOwnPlayer(createVideoPlayer, source, setup);

/** Shows as a plain view that carries the player's view settings, so that tests can read them. */
export const VideoView = (props: VideoViewProps) => <View {...(props as ViewProps)} />;
