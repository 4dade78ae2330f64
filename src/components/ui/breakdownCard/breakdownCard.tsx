import ChartPie from 'lucide-react-native/icons/chart-pie';
import type { ReactElement, ReactNode } from 'react';
import { View } from 'react-native';
import { NativeOnlyAnimatedView } from '../animatedView';
import { cn } from '../cn';
import {
  type CardAction,
  type CardMessages,
  DashboardCard,
  DashboardCardMessage,
  type DashboardCardProps,
} from '../dashboardCard';
import { CardKpi, CardKpiSkeleton, type MetricCardData, TREND_A11Y_KEYS } from '../metricCard';
import { loadingBodyA11yProps, SKELETON_FILL, stateEnter } from '../queryState';
import { Skeleton } from '../skeleton';
import { SkeletonTable, type TableCardData } from '../tableCard';
import { Button } from '../variantButton';
import { Text } from '../variantText';
import { type BreakdownRow, BreakdownTable } from './breakdownTable';
import { type DistributionSegment, DistributionStrip, STRIP_CLASS } from './distributionStrip';

export interface BreakdownCardData extends TableCardData {
  kpi: Pick<MetricCardData, 'value' | 'trend' | 'footnote'>;
  strip: readonly DistributionSegment[];
  rows: readonly BreakdownRow[];
}

export interface BreakdownCardProps extends DashboardCardProps {
  data: BreakdownCardData;
  /** Stands below the table once there is one. */
  footerAction?: Omit<CardAction, 'accessibilityLabel'>;
  /** Wraps the strip, to bring it in with a motion for example. */
  renderStrip?: (strip: ReactElement) => ReactNode;
  onRetry?: () => void;
  /** Makes the rows buttons. */
  onRowClick?: (rowId: string) => void;
  labels?: CardMessages;
  a11yLabels: {
    loading?: string;
    strip?: string;
    trendUp?: string;
    trendDown?: string;
    trendNeutral?: string;
  };
  testIDs?: { retry?: string; action?: string; footerAction?: string };
}

const unchanged = (strip: ReactElement): ReactNode => strip;

/** A total, how it divides, and the figures behind it. */
export function BreakdownCard({
  data,
  state = 'default',
  footerAction,
  renderStrip = unchanged,
  onRetry,
  onRowClick,
  labels,
  a11yLabels,
  testIDs,
  ...props
}: BreakdownCardProps) {
  const { label, caption, kpi, strip, columns, rows } = data;
  return (
    <DashboardCard
      state={state}
      title={label}
      caption={caption}
      actionTestID={testIDs?.action}
      {...props}
    >
      {state === 'default' && (
        <View className="gap-3">
          <CardKpi
            kpi={kpi}
            trendPlacement="trailing"
            trendA11yLabel={kpi.trend && a11yLabels[TREND_A11Y_KEYS[kpi.trend.direction]]}
          />
          {renderStrip(<DistributionStrip data={strip} a11yLabels={{ strip: a11yLabels.strip }} />)}
          <BreakdownTable columns={columns} rows={rows} strip={strip} onRowPress={onRowClick} />
          {footerAction && (
            <Button
              className="self-end"
              disabled={footerAction.disabled}
              testID={testIDs?.footerAction}
              onPress={footerAction.onPress}
            >
              <Text>{footerAction.label}</Text>
            </Button>
          )}
        </View>
      )}
      {state === 'loading' && (
        <NativeOnlyAnimatedView
          entering={stateEnter()}
          className="gap-3"
          {...loadingBodyA11yProps(a11yLabels.loading)}
        >
          <CardKpiSkeleton kpi={kpi} trendPlacement="trailing" />
          <Skeleton className={cn(STRIP_CLASS, SKELETON_FILL)} />
          <SkeletonTable
            columns={columns}
            rows={rows}
            hasRowEnds={onRowClick !== undefined}
            hasSwatches={strip.length > 0}
          />
        </NativeOnlyAnimatedView>
      )}
      <DashboardCardMessage
        state={state}
        messages={labels}
        emptyIcon={ChartPie}
        onRetry={onRetry}
        retryTestID={testIDs?.retry}
      />
    </DashboardCard>
  );
}
