import { useMemo } from 'react';
import type { AccessibilityLabels } from 'react-native-enriched-markdown';
import { type Translate, useTranslation } from '@/localization';
import { latexToSpeech } from './latexToSpeech';
import { mathSpeechWords } from './mathSpeechWords';

const CODE = /(^|\n)\s*(```|~~~)[\s\S]*?(?:\n\s*\2|$)|`[^`\n]*`/g;
const DISPLAY_MATH = /\$\$([\s\S]+?)\$\$/g;

/** The LaTeX sources of the formulas that stand on their own, in order. */
export function extractDisplayMath(markdown: string): string[] {
  if (!markdown.includes('$$')) return [];
  return [...markdown.replace(CODE, '').matchAll(DISPLAY_MATH)].map(([, latex = '']) =>
    latex.trim(),
  );
}

type LabelOptions = { streaming?: boolean };

/** The view has one label for all its formulas: only a formula without rival can be spoken in it. */
function formulaText(t: Translate, markdown: string, { streaming }: LabelOptions): string {
  const [formula, ...others] = streaming ? [] : new Set(extractDisplayMath(markdown));
  if (formula === undefined || others.length > 0) return '{latex}';
  return latexToSpeech(formula, mathSpeechWords(t));
}

/** Names what stands in a markdown text; the view fills the places in single braces. */
export function buildMarkdownAccessibilityLabels(
  t: Translate,
  markdown: string,
  options: LabelOptions = {},
): AccessibilityLabels {
  return {
    list: {
      bulletPoint: t('v3.a11y.markdown.bulletPoint'),
      nestedBulletPoint: t('v3.a11y.markdown.nestedBulletPoint'),
      orderedItem: t('v3.a11y.markdown.orderedItem', { n: '{n}' }),
      nestedOrderedItem: t('v3.a11y.markdown.nestedOrderedItem', { n: '{n}' }),
    },
    blockquote: {
      quote: t('v3.a11y.markdown.quote'),
      nestedQuote: t('v3.a11y.markdown.nestedQuote'),
    },
    table: { row: t('v3.a11y.markdown.tableRow', { n: '{n}', content: '{content}' }) },
    math: {
      equation: t('v3.a11y.markdown.equation', { formula: formulaText(t, markdown, options) }),
    },
    rotor: {
      headings: t('v3.a11y.markdown.rotor.headings'),
      links: t('v3.a11y.markdown.rotor.links'),
      images: t('v3.a11y.markdown.rotor.images'),
    },
  };
}

export function useMarkdownAccessibilityLabels(
  markdown: string,
  { streaming = false }: LabelOptions = {},
): AccessibilityLabels {
  const { t } = useTranslation();
  // A growing text changes no label.
  const spoken = streaming ? '' : markdown;
  return useMemo(
    () => buildMarkdownAccessibilityLabels(t, spoken, { streaming }),
    [t, spoken, streaming],
  );
}
