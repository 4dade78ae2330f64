import { readFileSync } from 'node:fs';
import { paletteFor, resolveGlassFallbackTheme, THEME } from './theme';

const css = readFileSync('src/global.css', 'utf8');

/** The colours that the stylesheet gives a theme, by variable name. */
function cssColors(theme: 'light' | 'dark') {
  const [, block = ''] = new RegExp(`@variant ${theme} \\{([^}]*)\\}`).exec(css) ?? [];
  return Object.fromEntries(
    [...block.matchAll(/--color-([\w-]+): (#\w+);/g)].map(([, name, value]) => [name, value]),
  );
}

test.each(['light', 'dark'] as const)(
  'class names and plain values agree in the %s theme',
  (theme) => {
    const colors = cssColors(theme);
    const palette = Object.entries(THEME[theme]).map(([key, value]) => [
      key.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`),
      value,
    ]);
    expect(colors).toMatchObject(Object.fromEntries(palette));
  },
);

test('both themes define the same colours', () => {
  expect(Object.keys(cssColors('dark'))).toEqual(Object.keys(cssColors('light')));
});

test('anything but the dark theme reads the light palette', () => {
  expect(['dark', 'light', undefined, 'sepia'].map(paletteFor)).toEqual([
    THEME.dark,
    THEME.light,
    THEME.light,
    THEME.light,
  ]);
});

test.each([
  ['inverse', 'dark', 'light'],
  ['inverse', 'light', 'dark'],
  ['inverse', undefined, 'dark'],
  ['dark', 'light', 'dark'],
  ['light', 'dark', 'dark'],
])('glass asked for as %s in the %s theme falls back to %s', (requested, current, expected) => {
  expect(resolveGlassFallbackTheme(requested, current)).toBe(expected);
});
