export type ColorScheme = 'light' | 'dark';

export interface Appearance {
  /** The colour scheme of the phone, or of the override while there is one. */
  getColorScheme: () => ColorScheme | undefined;
  /** Gives the platform's own views a scheme; "unspecified" returns them to the phone's setting. */
  overrideColorScheme: (scheme: ColorScheme | 'unspecified') => void;
  onColorSchemeChange: (listener: () => void) => () => void;
  /** "light" draws light buttons, for a dark background. */
  setNavigationBarStyle: (style: ColorScheme) => void;
}
