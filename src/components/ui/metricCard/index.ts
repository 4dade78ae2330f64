export { CardKpi, CardKpiSkeleton } from './cardKpi';
export { CardTrend, TREND_A11Y_KEYS, TREND_CLASSES, TREND_GLYPHS } from './cardTrend';
export { MetricCard, type MetricCardProps } from './metricCard';
export type { MetricCardData, Trend, TrendDirection } from './metricData';
