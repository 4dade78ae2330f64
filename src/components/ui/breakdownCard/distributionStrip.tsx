import { View, type ViewProps } from 'react-native';
import { useResolvedColors } from '@/utils/react/useResolvedColors';
import { cn } from '../cn';

export interface DistributionSegment {
  key: string;
  value: number;
  /** A colour, or a reference such as "var(--success)"; a chart colour by the place without one. */
  color?: string;
  label?: string;
}

const CHART_COLORS = 12;

export const distributionStripColor = (index: number): string =>
  `var(--chart-${(index % CHART_COLORS) + 1})`;

/** Each segment with its colour; one without a value keeps its place in the row of colours. */
export const colorSegments = (segments: readonly DistributionSegment[]) =>
  segments.map((segment, index) => ({
    ...segment,
    color: segment.color ?? distributionStripColor(index),
  }));

export const STRIP_CLASS = 'h-3.5 w-full rounded-full';

interface DistributionStripProps extends ViewProps {
  data: readonly DistributionSegment[];
  a11yLabels: { strip?: string };
}

/** A bar whose coloured parts are as long as their values are large. */
export function DistributionStrip({
  data,
  a11yLabels,
  className,
  ...props
}: DistributionStripProps) {
  const segments = colorSegments(data);
  const colors = useResolvedColors(segments.map(({ color }) => color));
  return (
    <View
      accessible
      role="img"
      aria-label={a11yLabels.strip}
      className={cn('bg-muted dark:bg-secondary flex-row overflow-hidden', STRIP_CLASS, className)}
      {...props}
    >
      {segments
        .filter(({ value }) => value > 0)
        .map(({ key, value, color }) => (
          <View
            key={key}
            aria-hidden
            className="min-w-1"
            style={{ flexGrow: value, flexBasis: 0, backgroundColor: colors[color] }}
          />
        ))}
    </View>
  );
}
