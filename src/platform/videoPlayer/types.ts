import type { ViewProps } from 'react-native';

/** Address of a video, or null for a player that holds none. */
export type VideoSource = string | null;

export type VideoPlayerStatus = 'idle' | 'loading' | 'readyToPlay' | 'error';

export type VideoTrack = { size: { width: number; height: number } };

/** The player's events under the names of the phone's player. Times are in seconds. */
export type VideoPlayerEvents = {
  statusChange(event: { status: VideoPlayerStatus; error?: { message: string } }): void;
  playingChange(event: { isPlaying: boolean }): void;
  /** Every `timeUpdateEventInterval` seconds. */
  timeUpdate(event: { currentTime: number }): void;
  sourceChange(event: object): void;
  /** Length and size are known, though there may be nothing to show yet. */
  sourceLoad(event: { duration: number; availableVideoTracks: VideoTrack[] }): void;
  playToEnd(): void;
};

export interface VideoPlayer {
  readonly playing: boolean;
  readonly status: VideoPlayerStatus;
  /** 0 until it is known, infinite for a live stream. */
  readonly duration: number;
  readonly videoTrack: VideoTrack | null;
  /** Setting it seeks. */
  currentTime: number;
  loop: boolean;
  muted: boolean;
  playbackRate: number;
  preservesPitch: boolean;
  staysActiveInBackground: boolean;
  showNowPlayingNotification: boolean;
  /** Seconds; 0 for no time updates. */
  timeUpdateEventInterval: number;
  play(): void;
  pause(): void;
  replaceAsync(source: VideoSource): Promise<void>;
  /** Frees the player at once; it must not be used afterwards. */
  release(): void;
  addListener<Name extends keyof VideoPlayerEvents>(
    name: Name,
    listener: VideoPlayerEvents[Name],
  ): { remove(): void };
}

export interface VideoViewProps extends ViewProps {
  player: VideoPlayer;
  contentFit?: 'contain' | 'cover' | 'fill';
  nativeControls?: boolean;
  fullscreenOptions?: { enable: boolean; orientation?: 'default' | 'portrait' | 'landscape' };
  onFullscreenEnter?: () => void;
  onFullscreenExit?: () => void;
  allowsPictureInPicture?: boolean;
  /** When the app leaves the foreground. */
  startsPictureInPictureAutomatically?: boolean;
  /** Android: only a texture can be moved, scaled and clipped like other views. */
  surfaceType?: 'surfaceView' | 'textureView';
  /** Android: covers the view in black until the first picture. */
  useExoShutter?: boolean;
}
