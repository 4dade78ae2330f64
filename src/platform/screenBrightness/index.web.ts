import { createRecorder } from '@/platform/recorder';
import { registerTestHandle } from '@/platform/testHandle';
import type { ScreenBrightness } from './types';

const { record, calls } = createRecorder();

registerTestHandle('screenBrightness', { calls });

/** A page can't change the screen; tests read what it would have asked for. */
export const screenBrightness: ScreenBrightness = {
  raise: async () => record('raise'),
  restore: async () => record('restore'),
};
