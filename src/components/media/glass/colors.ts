import { THEME } from '@/utils/theme';

/** Glyphs, rings and texts over media: light in every theme, as media screens are always dark. */
export const MEDIA_GLYPH = THEME.light.primaryNeutralForeground;
/** The page behind media that don't fill it. */
export const MEDIA_BACKDROP = THEME.light.primaryNeutral;
export const MEDIA_GLASS_TINT = 'rgba(0,0,0,0.35)';
export const GLASS_FALLBACK_INTENSITY = 40;

export interface FrostedColors {
  blurTint: 'dark' | 'light';
  borderColor: string;
}

const DARK: FrostedColors = { blurTint: 'dark', borderColor: 'rgba(255,255,255,0.18)' };
const LIGHT: FrostedColors = { blurTint: 'light', borderColor: 'rgba(0,0,0,0.12)' };

/** Stands out from the page: dark on a light one, light on a dark one, always dark over media. */
export const frostedFallback = (theme: string | undefined, onMedia: boolean): FrostedColors =>
  theme === 'dark' && !onMedia ? LIGHT : DARK;
