import type { RefObject } from 'react';
import type { HostInstance } from 'react-native';

export interface ScreenReader {
  /** Speaks a text once the reader has finished what it is saying. */
  announce: (text: string) => void;
  /**
   * Speaks what a live region holds when it appears: the phone's reader does so by itself, a
   * browser's only speaks what changes in it later.
   */
  useAppearingNews: (text: string | undefined) => void;
  isScreenReaderEnabled: () => Promise<boolean>;
  /** False until the first answer, then kept up to date. */
  useScreenReaderEnabled: () => boolean;
  /** Moves the reader's focus to the view, if it is mounted. */
  focusOn: (view: RefObject<HostInstance | null>) => void;
}
