import { type LocaleId, toBcp47 } from '@/localization';

export const questionLabel = (section: { label: string }, number: number): string =>
  `${section.label} ${number}`;

const digits = (count: number) => ({ minimumFractionDigits: count, maximumFractionDigits: count });

const NUMBER_STYLES = {
  decimal2: digits(2),
  decimal1: digits(1),
  percent1: { style: 'percent', ...digits(1) },
  whole: digits(0),
} satisfies Record<string, Intl.NumberFormatOptions>;

type NumberStyle = keyof typeof NUMBER_STYLES;

const formatters = new Map<string, Intl.NumberFormat>();

function formatAs(style: NumberStyle, value: number, locale: LocaleId): string {
  const name = `${locale} ${style}`;
  const formatter =
    formatters.get(name) ?? new Intl.NumberFormat(toBcp47(locale), NUMBER_STYLES[style]);
  formatters.set(name, formatter);
  return formatter.format(value);
}

type Figure = number | null | undefined;

const figureAs = (style: NumberStyle, scale = 1) => {
  return (value: Figure, locale: LocaleId): string | undefined =>
    typeof value === 'number' && Number.isFinite(value)
      ? formatAs(style, value / scale, locale)
      : undefined;
};

export const formatNet = figureAs('decimal2');
export const formatScore = figureAs('decimal2');
export const formatRank = figureAs('whole');
export const formatCount = figureAs('whole');
/** Takes a value from 0 to 100. */
export const formatPercentile = figureAs('percent1', 100);

const DELTA_STYLES = { net: 'decimal2', percentile: 'decimal1', rank: 'whole' } as const;

/** The change of a figure, with its sign. */
export function formatDelta(
  value: number,
  locale: LocaleId,
  kind: keyof typeof DELTA_STYLES,
  { unsigned = false } = {},
): string {
  const style = DELTA_STYLES[kind];
  if (unsigned) return formatAs(style, Math.abs(value), locale);
  return `${value > 0 ? '+' : ''}${formatAs(style, value, locale)}`;
}
