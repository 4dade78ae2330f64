import { type ColorVariable, useColors } from '@/utils/theme';

const REFERENCE = /^var\(--(?:color-)?([\w-]+)\)$/;

/** The theme variable that a reference such as "var(--border)" names. */
export function cssVariableName(color: string): ColorVariable | null {
  const name = REFERENCE.exec(color.trim())?.[1];
  return name === undefined ? null : `--color-${name}`;
}

/** Turns colour references into colours, for drawings that take no class names. */
export function useResolvedColors(
  colors: readonly string[],
): Readonly<Record<string, string | undefined>> {
  const references = [...new Set(colors)].flatMap((color) => {
    const name = cssVariableName(color);
    return name ? [{ color, name }] : [];
  });
  const values = useColors(...references.map(({ name }) => name));
  return {
    ...Object.fromEntries(colors.map((color) => [color, color])),
    ...Object.fromEntries(references.map(({ color }, index) => [color, values[index]])),
  };
}
