import type { ScreenBrightness } from './types';

/** Loaded with the one screen that needs it. */
const brightness = (): typeof import('expo-brightness') => require('expo-brightness');

/** iOS changes the whole phone's brightness, and doesn't give it back. */
let before: number | undefined;

export const screenBrightness: ScreenBrightness = {
  async raise() {
    before ??= await brightness().getBrightnessAsync();
    await brightness().setBrightnessAsync(1);
  },
  async restore() {
    if (before !== undefined) await brightness().setBrightnessAsync(before);
    before = undefined;
  },
};
