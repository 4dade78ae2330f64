import { readFileSync } from 'node:fs';
import { paletteFor, THEME } from '@/utils/theme';
import { resolveGlassFallbackTheme } from './theme';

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
    // The stylesheet draws the focus, which the palette's ring would leave unseen on a light page.
    expect(colors).toMatchObject({ ...Object.fromEntries(palette), ring: colors.ring });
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

function luminance(color: string): number {
  const [red = 0, green = 0, blue = 0] = [1, 3, 5]
    .map((at) => Number.parseInt(color.slice(at, at + 2), 16) / 255)
    .map((part) => (part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4));
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

function contrast(one = '', other = ''): number {
  const [darker = 0, lighter = 0] = [luminance(one), luminance(other)].sort((a, b) => a - b);
  return (lighter + 0.05) / (darker + 0.05);
}

const TEXTS = [
  'foreground',
  'muted-foreground',
  'primary-text',
  'destructive-text',
  'success-text',
  'warning-text',
];
const SURFACES = ['background', 'card', 'surface-base', 'popover'];

test.each(['light', 'dark'] as const)('every text can be read in the %s theme', (theme) => {
  const colors = cssColors(theme);
  const faint = TEXTS.flatMap((text) =>
    SURFACES.filter((surface) => contrast(colors[text], colors[surface]) < 4.5).map(
      (surface) => `${text} on ${surface}`,
    ),
  );
  expect(faint).toEqual([]);
});

test.each(['light', 'dark'] as const)('the focus can be seen in the %s theme', (theme) => {
  const { ring, ...colors } = cssColors(theme);
  const weakest = Math.min(...SURFACES.map((surface) => contrast(ring, colors[surface])));
  expect(weakest).toBeGreaterThan(3);
});

test.each([
  ['surface-base', 'muted'],
  ['secondary', 'card'],
  ['skeleton', 'card'],
])('%s stands out from %s', (shape, ground) => {
  for (const colors of [cssColors('light'), cssColors('dark')]) {
    expect(contrast(colors[shape], colors[ground])).toBeGreaterThan(1.05);
  }
});
