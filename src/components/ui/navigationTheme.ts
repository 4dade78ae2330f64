import { DarkTheme, DefaultTheme, type Theme } from 'expo-router/react-navigation';
import { useEffect, useMemo } from 'react';
import { useUniwind } from 'uniwind';
import { applyTheme, type ThemePreference, useThemeStore } from '@/data/app/themeStore';
import { appearance } from '@/platform/appearance';
import { useColors } from '@/utils/theme';

/** In the order of the menu that offers them. */
export const AVAILABLE_THEMES = [
  { key: 'system', label: 'System' },
  { key: 'light', label: 'Light' },
  { key: 'dark', label: 'Dark' },
] as const satisfies { key: ThemePreference; label: string }[];

const THEMES_WITH_DARK_BACKGROUNDS: ReadonlySet<string> = new Set(['dark']);

/** The router's theme in the colours of the active theme. */
export function useNavigationTheme(): { navigationTheme: Theme; isDarkBackground: boolean } {
  const isDarkBackground = THEMES_WITH_DARK_BACKGROUNDS.has(useUniwind().theme);
  const [primary, background, card, text, border] = useColors(
    '--color-primary',
    '--color-background',
    '--color-surface-base',
    '--color-foreground',
    '--color-border',
  );

  return useMemo(() => {
    const base = isDarkBackground ? DarkTheme : DefaultTheme;
    const colors = {
      primary: primary ?? base.colors.primary,
      background: background ?? base.colors.background,
      card: card ?? base.colors.card,
      text: text ?? base.colors.text,
      border: border ?? base.colors.border,
      notification: primary ?? base.colors.notification,
    };
    return { navigationTheme: { ...base, colors }, isDarkBackground };
  }, [isDarkBackground, primary, background, card, text, border]);
}

/** Keeps the app in the chosen theme. Called once, by the root. */
export function useApplyStoredTheme(): void {
  useEffect(() => {
    applyTheme(useThemeStore.getState().theme);
    return appearance.onColorSchemeChange(() => {
      if (useThemeStore.getState().theme === 'system') applyTheme('system');
    });
  }, []);
}
