import { useMemo } from 'react';
import type { MarkdownStyle } from 'react-native-enriched-markdown';
import { useCSSVariable } from 'uniwind';
import { rf } from '@/components/ui/fontScale';
import { useColors } from '@/utils/theme';

const BODY_SIZE = 16;
const HEADING_SIZES = { h1: 32, h2: 24, h3: 19, h4: 16, h5: 13, h6: 11 };

type Colors = Record<
  'foreground' | 'muted' | 'primary' | 'base' | 'raised' | 'border' | 'background',
  string | undefined
>;
type Fonts = Record<'regular' | 'semibold' | 'bold', string | undefined>;

function buildStyle(colors: Colors, fonts: Fonts): MarkdownStyle {
  const { foreground, muted, primary, base, raised, border, background } = colors;
  const bodySize = rf(BODY_SIZE);
  const codeSize = Math.round(bodySize * 0.9);
  const body = {
    fontFamily: fonts.regular,
    fontSize: bodySize,
    lineHeight: Math.round(bodySize * 1.5),
    color: foreground,
  };
  const heading = (size: number) => ({
    fontFamily: fonts.semibold,
    // The face has its weight already.
    fontWeight: 'normal',
    fontSize: rf(size),
    lineHeight: Math.round(rf(size) * 1.3),
    color: foreground,
    marginTop: 24,
    marginBottom: 12,
  });
  const code = { fontFamily: 'monospace', fontSize: codeSize, color: foreground };

  return {
    paragraph: { ...body, marginBottom: 12 },
    h1: heading(HEADING_SIZES.h1),
    h2: heading(HEADING_SIZES.h2),
    h3: heading(HEADING_SIZES.h3),
    h4: heading(HEADING_SIZES.h4),
    h5: heading(HEADING_SIZES.h5),
    h6: heading(HEADING_SIZES.h6),
    list: {
      ...body,
      bulletColor: muted,
      markerColor: muted,
      itemSpacing: 6,
      marginBottom: 12,
    },
    blockquote: {
      ...body,
      color: muted,
      backgroundColor: background,
      borderColor: border,
      borderWidth: 3,
      gapWidth: 12,
      marginBottom: 12,
    },
    link: { fontFamily: fonts.regular, color: primary, underline: false },
    strong: { fontFamily: fonts.bold, fontWeight: 'normal' },
    em: { fontFamily: fonts.regular },
    code: { ...code, backgroundColor: raised, borderColor: raised },
    codeBlock: {
      ...code,
      lineHeight: Math.round(codeSize * 1.5),
      backgroundColor: base,
      borderColor: border,
      borderWidth: 1,
      borderRadius: 12,
      padding: 12,
      marginTop: 16,
      marginBottom: 16,
    },
    table: {
      fontFamily: fonts.regular,
      headerFontFamily: fonts.semibold,
      fontSize: codeSize,
      lineHeight: Math.round(codeSize * 1.5),
      color: foreground,
      borderColor: border,
      borderWidth: 1,
      rowEvenBackgroundColor: 'transparent',
      rowOddBackgroundColor: 'transparent',
      headerBackgroundColor: base,
      headerTextColor: foreground,
      borderRadius: 12,
      cellPaddingHorizontal: 12,
      cellPaddingVertical: 8,
      marginTop: 4,
      marginBottom: 16,
    },
    inlineMath: { color: foreground },
    math: {
      color: foreground,
      backgroundColor: 'transparent',
      // The typeface of formulas is small for its size.
      fontSize: Math.round(bodySize * 1.12),
      padding: 0,
      textAlign: 'center',
      marginTop: 16,
      marginBottom: 16,
    },
    thematicBreak: { color: border, height: 1, marginTop: 24, marginBottom: 24 },
    strikethrough: { color: muted },
    taskList: {
      checkedColor: primary,
      borderColor: muted,
      checkmarkColor: background,
      checkedTextColor: muted,
    },
  };
}

/** How answers look in the active theme, scaled with the system's font size. */
export function useChatMarkdownStyle(): MarkdownStyle {
  const [foreground, muted, primary, base, raised, border, background] = useColors(
    '--color-foreground',
    '--color-muted-foreground',
    '--color-primary-text',
    '--color-surface-base',
    '--color-surface-raised',
    '--color-border',
    '--color-background',
  );
  const [regular, semibold, bold] = useCSSVariable([
    '--font-sans',
    '--font-sans-semibold',
    '--font-sans-bold',
  ]).map((family) => family?.toString());

  return useMemo(
    () =>
      buildStyle(
        { foreground, muted, primary, base, raised, border, background },
        { regular, semibold, bold },
      ),
    [foreground, muted, primary, base, raised, border, background, regular, semibold, bold],
  );
}
