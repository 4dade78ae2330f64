import { PixelRatio } from 'react-native';
import { isIOS } from '@/platform/platformFacts';

const APP_FONT_SCALE_CAP_ANDROID = 2;
const APP_FONT_SCALE_CAP_IOS = 1.353;
export const APP_FONT_SCALE_CAP = isIOS ? APP_FONT_SCALE_CAP_IOS : APP_FONT_SCALE_CAP_ANDROID;
const APP_FONT_SCALE_MIN = 0.9;

/** A size in whole points, scaled with the system's font scale within the app's own bounds. */
export function rf(size: number, fontScale: number = PixelRatio.getFontScale()): number {
  const scale = Math.max(Math.min(fontScale, APP_FONT_SCALE_CAP), APP_FONT_SCALE_MIN);
  return Math.round(size * scale);
}

export { rf as scaledFontSize };
