import { Appearance } from 'react-native';
import type { ColorScheme } from './types';

export function getColorScheme(): ColorScheme | undefined {
  const scheme = Appearance.getColorScheme();
  return scheme === 'light' || scheme === 'dark' ? scheme : undefined;
}

export function onColorSchemeChange(listener: () => void): () => void {
  const subscription = Appearance.addChangeListener(() => listener());
  return () => subscription.remove();
}
