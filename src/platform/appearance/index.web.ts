import { getColorScheme, onColorSchemeChange } from './colorScheme';
import type { Appearance } from './types';

export type { ColorScheme } from './types';

export const appearance: Appearance = {
  getColorScheme,
  onColorSchemeChange,
  // Scroll bars and form controls follow it.
  overrideColorScheme: (scheme) => {
    document.documentElement.style.colorScheme = scheme === 'unspecified' ? 'light dark' : scheme;
  },
  setNavigationBarStyle: () => {},
};
