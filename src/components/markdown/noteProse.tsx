import { useMemo } from 'react';
import { Linking } from 'react-native';
import type { MarkdownStyle } from 'react-native-enriched-markdown';
import { useCSSVariable } from 'uniwind';
import { useMarkdownAccessibilityLabels } from '@/components/markdown/accessibilityLabels';
import { MarkdownView } from '@/components/markdown/markdownView';
import { rf } from '@/components/ui/fontScale';
import { type ThemePalette, useThemePalette } from '@/utils/theme';

type Fonts = { regular?: string; semibold?: string };

const SPACED = { marginTop: 0, marginBottom: 12 };

/** How the coach's notes and the summaries of sessions look. */
export function noteProseMarkdownStyle(colors: ThemePalette, fonts: Fonts = {}): MarkdownStyle {
  const { foreground, secondaryForeground, mutedForeground, background, secondary, border } =
    colors;
  const body = {
    fontFamily: fonts.regular,
    fontSize: rf(16),
    lineHeight: rf(26),
    color: secondaryForeground,
    ...SPACED,
  };
  const heading = (fontSize: number, lineHeight: number) => ({
    fontFamily: fonts.semibold,
    // The face has its weight already.
    fontWeight: fonts.semibold ? 'normal' : '600',
    fontSize: rf(fontSize),
    lineHeight: rf(lineHeight),
    color: foreground,
    marginTop: 8,
    marginBottom: 12,
  });
  const code = { fontSize: rf(14), color: secondaryForeground, backgroundColor: secondary };
  return {
    paragraph: body,
    h1: heading(18, 24),
    h2: heading(18, 24),
    h3: heading(16, 22),
    list: { ...body, marginLeft: 20, bulletColor: mutedForeground, markerColor: mutedForeground },
    strong: { fontFamily: fonts.semibold, color: foreground },
    link: { color: foreground, underline: true },
    blockquote: {
      ...body,
      color: mutedForeground,
      backgroundColor: background,
      borderColor: border,
      borderWidth: 2,
      gapWidth: 12,
    },
    code,
    codeBlock: { ...code, borderRadius: 6, padding: 8, ...SPACED },
    thematicBreak: { color: border, height: 1, marginTop: 4, marginBottom: 16 },
  };
}

/** Whoever writes to a student means the lines that they begin. */
const KEEP_LINES = { hardSoftBreaks: true };

/** The system knows what opens the link; where nothing does, nothing happens. */
const openLink = ({ url }: { url: string }) => void Linking.openURL(url).catch(() => {});

/** Markdown that a coach has written. */
export function NoteProse({ markdown }: { markdown: string }) {
  const palette = useThemePalette();
  const [regular, semibold] = useCSSVariable(['--font-sans', '--font-sans-semibold']).map(
    (family) => family?.toString(),
  );
  const style = useMemo(
    () => noteProseMarkdownStyle(palette, { regular, semibold }),
    [palette, regular, semibold],
  );
  return (
    <MarkdownView
      markdown={markdown}
      md4cFlags={KEEP_LINES}
      markdownStyle={style}
      accessibilityLabels={useMarkdownAccessibilityLabels(markdown)}
      allowFontScaling={false}
      onLinkPress={openLink}
    />
  );
}
