import { isAndroid, isIOS26OrLater } from '@/platform/platformFacts';
import { useColors } from '@/utils/theme';
import { useReduceTransparency } from './systemSettings';

export type RippleTone = 'default' | 'onFilled';

/** The ink for presses: "onFilled" on a coloured background, else on the page or a card. */
export function useRippleColor(tone: RippleTone = 'default'): string | undefined {
  const [ink, inkOnFilled] = useColors('--color-ripple-ink', '--color-ripple-ink-on-filled');
  return tone === 'onFilled' ? inkOnFilled : ink;
}

export type GlassTier = 'liquid' | 'blur' | 'solid';

export function useGlassTier(): GlassTier {
  const reduceTransparency = useReduceTransparency();
  if (isAndroid || reduceTransparency) return 'solid';
  return isIOS26OrLater ? 'liquid' : 'blur';
}

export const useGlassComposerAvailable = (): boolean => useGlassTier() === 'liquid';

/** The theme in which a glass element is drawn where there is no glass. */
export function resolveGlassFallbackTheme<Theme extends string | undefined>(
  requested: string | undefined,
  current: Theme,
): Theme | 'light' | 'dark' {
  if (requested === 'dark') return 'dark';
  if (requested === 'inverse') return current === 'dark' ? 'light' : 'dark';
  return current;
}
