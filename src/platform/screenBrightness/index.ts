import type { ScreenBrightness } from './types';

/** Loaded with the one screen that needs it. */
const brightness = (): typeof import('expo-brightness') => require('expo-brightness');

export const screenBrightness: ScreenBrightness = {
  raise: async () => brightness().setBrightnessAsync(1),
  restore: async () => brightness().restoreSystemBrightnessAsync(),
};
