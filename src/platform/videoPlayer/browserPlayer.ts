import { EventEmitter } from 'expo';
import type {
  VideoPlayer,
  VideoPlayerEvents,
  VideoPlayerStatus,
  VideoSource,
  VideoTrack,
} from './types';

/**
 * Plays in a page element of its own, with or without a view: a view only takes the element in.
 * Outside a view it is parked in the page, since a browser pauses a video that leaves the page.
 */
export class BrowserPlayer extends EventEmitter<VideoPlayerEvents> implements VideoPlayer {
  readonly element = document.createElement('video');
  status: VideoPlayerStatus = 'idle';
  playing = false;
  showNowPlayingNotification = false;
  staysActiveInBackground = false;

  private interval = 0;
  private timer: ReturnType<typeof setInterval> | undefined;

  constructor(source: VideoSource) {
    super();
    const { element } = this;
    element.playsInline = true;
    element.preload = 'auto';
    element.style.cssText = 'width: 100%; height: 100%';
    const on = (name: string, listener: () => void) => element.addEventListener(name, listener);
    on('loadstart', () => this.setStatus('loading'));
    on('waiting', () => this.setStatus('loading'));
    on('canplay', () => this.setStatus('readyToPlay'));
    on('error', () => this.setStatus('error'));
    on('loadedmetadata', this.reportLoaded);
    for (const name of ['play', 'pause', 'ended', 'emptied', 'error']) on(name, this.updatePlaying);
    on('ended', () => this.emit('playToEnd'));
    document.addEventListener('visibilitychange', this.followVisibility);
    this.park();
    this.load(source);
  }

  get duration() {
    return this.element.duration || 0;
  }

  get videoTrack(): VideoTrack | null {
    const { videoWidth: width, videoHeight: height } = this.element;
    return width > 0 && height > 0 ? { size: { width, height } } : null;
  }

  get currentTime() {
    return this.element.currentTime;
  }
  set currentTime(seconds) {
    this.element.currentTime = seconds;
  }

  get loop() {
    return this.element.loop;
  }
  set loop(loop) {
    this.element.loop = loop;
  }

  get muted() {
    return this.element.muted;
  }
  set muted(muted) {
    this.element.muted = muted;
  }

  get playbackRate() {
    return this.element.playbackRate;
  }
  set playbackRate(rate) {
    // A new source starts at the default rate.
    this.element.defaultPlaybackRate = rate;
    this.element.playbackRate = rate;
  }

  get preservesPitch() {
    return this.element.preservesPitch;
  }
  set preservesPitch(preservesPitch) {
    this.element.preservesPitch = preservesPitch;
  }

  get timeUpdateEventInterval() {
    return this.interval;
  }
  set timeUpdateEventInterval(seconds) {
    this.interval = seconds;
    clearInterval(this.timer);
    if (seconds > 0) this.timer = setInterval(this.reportTime, seconds * 1000);
  }

  play() {
    // Refused without a press on the page before it, and given up when the source changes: either
    // way the element stays paused, and that is what the events report.
    this.element.play().catch(() => {});
  }

  pause() {
    this.element.pause();
  }

  async replaceAsync(source: VideoSource) {
    this.load(source);
    this.emit('sourceChange', {});
  }

  /** Takes the picture out of its view; the sound goes on. */
  park() {
    parkingPlace().append(this.element);
  }

  release() {
    clearInterval(this.timer);
    document.removeEventListener('visibilitychange', this.followVisibility);
    for (const name of eventNames) this.removeAllListeners(name);
    this.load(null);
    this.element.remove();
  }

  private load(source: VideoSource) {
    if (source) {
      this.element.src = source;
      return;
    }
    this.element.removeAttribute('src');
    this.element.load();
    this.setStatus('idle');
  }

  private setStatus(status: VideoPlayerStatus) {
    if (status === this.status) return;
    this.status = status;
    const message = this.element.error?.message;
    this.emit('statusChange', { status, ...(message !== undefined && { error: { message } }) });
  }

  private updatePlaying = () => {
    const { paused, ended, error } = this.element;
    const isPlaying = !paused && !ended && !error;
    if (isPlaying === this.playing) return;
    this.playing = isPlaying;
    this.emit('playingChange', { isPlaying });
  };

  private reportLoaded = () => {
    const { duration, videoTrack } = this;
    this.emit('sourceLoad', { duration, availableVideoTracks: videoTrack ? [videoTrack] : [] });
  };

  private reportTime = () => {
    if (this.status !== 'idle') this.emit('timeUpdate', { currentTime: this.currentTime });
  };

  /** The phone does this by itself for players that don't stay active in the background. */
  private followVisibility = () => {
    if (document.hidden && !this.staysActiveInBackground) this.pause();
  };
}

const eventNames = [
  'statusChange',
  'playingChange',
  'timeUpdate',
  'sourceChange',
  'sourceLoad',
  'playToEnd',
] as const satisfies (keyof VideoPlayerEvents)[];

let parked: HTMLElement | undefined;

function parkingPlace(): HTMLElement {
  if (!parked) {
    parked = document.createElement('div');
    parked.hidden = true;
    document.body.append(parked);
  }
  return parked;
}
