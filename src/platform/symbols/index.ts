import { loadAsync, unloadAsync } from 'expo-font';

/**
 * The code points of the symbols that the app names. They and the font are cut out of the whole set
 * whenever a bundle begins (scripts/symbols.mjs).
 */
const codePoints: Partial<Record<string, number>> = require('@/assets/fonts/symbols.json');

export const SYMBOL_FONT = 'MaterialSymbols_400Regular';

export async function loadSymbolFont(): Promise<void> {
  try {
    await loadAsync(SYMBOL_FONT, require('@/assets/fonts/symbols.ttf'));
  } catch (error) {
    // It would else count as loaded the next time.
    await unloadAsync(SYMBOL_FONT).catch(() => {});
    throw error;
  }
}

/** The text that the symbol font draws as the Material Symbol of this name. */
export function symbolGlyph(name: string | undefined): string | undefined {
  const codePoint = name && codePoints[name];
  return codePoint ? String.fromCodePoint(codePoint) : undefined;
}
