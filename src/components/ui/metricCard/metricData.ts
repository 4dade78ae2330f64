import type { ReactNode } from 'react';

export type TrendDirection = 'up' | 'down' | 'neutral';

export interface Trend {
  direction: TrendDirection;
  /** The signed change, as it is shown. */
  value: string;
}

export interface MetricCardData {
  label: string;
  caption?: string;
  value: ReactNode;
  trend?: Trend;
  footnote?: string;
}

/** "up +2.5", or the change alone where there is no word for its direction. */
export const trendSentence = (trend: Trend, directionWord: string | undefined): string =>
  directionWord ? `${directionWord} ${trend.value}` : trend.value;

/** The whole card in one sentence; a drawn figure has none. */
export function metricSentence(
  { label, caption, value, trend, footnote }: MetricCardData,
  directionWord: string | undefined,
): string | undefined {
  if (typeof value !== 'string' && typeof value !== 'number') return undefined;
  const change = trend && trendSentence(trend, directionWord);
  return [label, caption, String(value), change, footnote].filter(Boolean).join(', ');
}
