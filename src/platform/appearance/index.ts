import { setStyle } from 'expo-navigation-bar';
import { Appearance as PhoneAppearance } from 'react-native';
import { isAndroid } from '@/platform/platformFacts';
import { getColorScheme, onColorSchemeChange } from './colorScheme';
import type { Appearance } from './types';

export type { ColorScheme } from './types';

export const appearance: Appearance = {
  getColorScheme,
  onColorSchemeChange,
  overrideColorScheme: (scheme) => PhoneAppearance.setColorScheme(scheme),
  setNavigationBarStyle: (style) => {
    if (isAndroid) setStyle(style);
  },
};
