import { View } from 'react-native';
import { fittingText } from '@/platform/fittingText';
import { cn } from '../cn';
import { SKELETON_FILL } from '../queryState';
import { Skeleton } from '../skeleton';
import { Text } from '../variantText';
import { CardTrend } from './cardTrend';
import type { MetricCardData } from './metricData';

interface TrendPlacement {
  /** Whether the trend follows the figure or stands at the far end of the row. */
  trendPlacement?: 'adjacent' | 'trailing';
}

interface CardKpiProps extends TrendPlacement {
  kpi: Pick<MetricCardData, 'value' | 'trend' | 'footnote'>;
  /** The word for the trend's direction. */
  trendA11yLabel?: string;
}

/** Two cards stand side by side on a narrow phone: a long figure is set smaller. */
function figureSize(value: MetricCardData['value']): string {
  const { length } = typeof value === 'object' ? '' : String(value);
  if (length > 8) return 'text-lg';
  return length > 6 ? 'text-xl' : 'text-2xl';
}

/** Large type would break a figure between its digits. */
const ON_ONE_LINE = { ref: fittingText, numberOfLines: 1, adjustsFontSizeToFit: true };

/** A large figure with its change and a footnote. */
export function CardKpi({ kpi, trendPlacement = 'adjacent', trendA11yLabel }: CardKpiProps) {
  return (
    <View>
      <View
        className={cn(
          'flex-row flex-wrap items-baseline gap-x-2',
          trendPlacement === 'trailing' && 'justify-between',
        )}
      >
        <Text
          {...(typeof kpi.value !== 'object' && ON_ONE_LINE)}
          className={cn('min-w-0 shrink font-semibold tabular-nums', figureSize(kpi.value))}
        >
          {kpi.value}
        </Text>
        {kpi.trend && <CardTrend trend={kpi.trend} a11yLabel={trendA11yLabel} />}
      </View>
      {kpi.footnote ? (
        <Text className="text-muted-foreground mt-1 text-xs">{kpi.footnote}</Text>
      ) : null}
    </View>
  );
}

interface CardKpiSkeletonProps extends TrendPlacement {
  /** Tells which parts the figure will have. */
  kpi: Pick<MetricCardData, 'trend' | 'footnote'>;
}

export function CardKpiSkeleton({ kpi, trendPlacement = 'adjacent' }: CardKpiSkeletonProps) {
  const bar = cn('rounded-xs', SKELETON_FILL);
  return (
    <View>
      <View
        className={cn(
          'flex-row items-end gap-2',
          trendPlacement === 'trailing' && 'justify-between',
        )}
      >
        <Skeleton className={cn(bar, 'h-8 w-24 shrink')} />
        {kpi.trend && <Skeleton className={cn(bar, 'mb-[2.5px] h-4 w-12')} />}
      </View>
      {kpi.footnote ? <Skeleton className={cn(bar, 'mt-1 h-4 w-2/3')} /> : null}
    </View>
  );
}
