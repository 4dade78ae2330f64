import { isLiquidGlassAvailable } from 'expo-glass-effect';
import type { NativeStackNavigationOptions } from 'expo-router';
import { useMemo, useState } from 'react';
import { useCSSVariable } from 'uniwind';
import { isAndroid, isIOS } from '@/platform/platformFacts';
import { useColor } from '@/utils/theme';
import { stackHeader } from '../stackHeader';

/** The header itself makes it larger with the phone's type. */
export const ANDROID_HEADER_TITLE_FONT_SIZE = 20;

export type HeaderOptions = NativeStackNavigationOptions;

export type PageColorToken = `--color-${string}`;

/** The colours and type that every native header shares. */
export function useNativeHeaderChrome({
  pageColorToken = '--color-background',
}: {
  pageColorToken?: PageColorToken;
} = {}): HeaderOptions {
  const [isGlass] = useState(() => isIOS && isLiquidGlassAvailable());
  const foreground = useColor('--color-foreground');
  const backgroundColor = useColor(isAndroid ? '--color-background' : pageColorToken);
  const fontFamily = useCSSVariable('--font-sans-semibold');

  return useMemo(() => {
    const face = fontFamily ? { fontFamily: String(fontFamily) } : { fontWeight: '600' as const };
    return {
      ...stackHeader,
      headerShadowVisible: false,
      headerTintColor: foreground,
      headerStyle: isGlass ? undefined : { backgroundColor },
      headerTitleStyle: isAndroid
        ? { color: foreground, fontSize: ANDROID_HEADER_TITLE_FONT_SIZE, ...face }
        : undefined,
    };
  }, [isGlass, foreground, backgroundColor, fontFamily]);
}
