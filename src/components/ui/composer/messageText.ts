import { useCSSVariable } from 'uniwind';

/** In UTF-16 units, as text fields count. */
export const MAX_MESSAGE_LENGTH = 2048;

const LINE_HEIGHT = 1.5;
const VISIBLE_LINES = 5;
const WINDOW_SHARE = 0.35;

/** Some keyboards leave invisible characters behind, which would count as text. */
export const withoutInvisible = (text: string): string => text.replace(/[\u200b\u200c]/g, '');

/** Whether the field has cut what was put in: typing reaches the limit one character at a time. */
export const wasCutAtLimit = (text: string, before: string): boolean =>
  text.length === MAX_MESSAGE_LENGTH &&
  before.length < MAX_MESSAGE_LENGTH &&
  text.length > before.length + 1;

/** How far the field grows with its text. */
export const composerMaxHeight = (fontSize: number, fontScale: number, windowHeight: number) =>
  Math.round(
    Math.min(fontSize * LINE_HEIGHT * VISIBLE_LINES * fontScale, windowHeight * WINDOW_SHARE),
  );

/** The number of points that a size variable has in the active theme. */
export function useFontSize(variable: `--text-${string}`, fallback = 16): number {
  const size = Number.parseFloat(String(useCSSVariable(variable)));
  return Number.isNaN(size) ? fallback : size;
}
