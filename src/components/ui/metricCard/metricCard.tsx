import ChartColumn from 'lucide-react-native/icons/chart-column';
import { View } from 'react-native';
import { NativeOnlyAnimatedView } from '../animatedView';
import {
  type CardMessages,
  DashboardCard,
  DashboardCardMessage,
  type DashboardCardProps,
} from '../dashboardCard';
import { spokenAs } from '../parts/spokenAs';
import { loadingBodyA11yProps, stateEnter } from '../queryState';
import { CardKpi, CardKpiSkeleton } from './cardKpi';
import { TREND_A11Y_KEYS } from './cardTrend';
import { type MetricCardData, metricSentence } from './metricData';

export interface MetricCardProps extends DashboardCardProps {
  data: MetricCardData;
  onRetry?: () => void;
  labels?: CardMessages;
  a11yLabels?: { loading?: string; trendUp?: string; trendDown?: string; trendNeutral?: string };
  testIDs?: { retry?: string; action?: string };
}

/** One figure in a card, spoken as one sentence. */
export function MetricCard({
  data,
  state = 'default',
  onRetry,
  labels,
  a11yLabels,
  testIDs,
  ...props
}: MetricCardProps) {
  const directionWord = data.trend && a11yLabels?.[TREND_A11Y_KEYS[data.trend.direction]];
  const sentence = state === 'default' ? metricSentence(data, directionWord) : undefined;
  return (
    <DashboardCard
      state={state}
      title={data.label}
      caption={data.caption}
      areTextsHidden={sentence !== undefined}
      actionTestID={testIDs?.action}
      {...props}
    >
      {state === 'default' && (
        <NativeOnlyAnimatedView
          entering={stateEnter()}
          {...(sentence === undefined ? undefined : spokenAs(sentence))}
        >
          <View aria-hidden={sentence !== undefined}>
            <CardKpi kpi={data} trendPlacement="trailing" trendA11yLabel={directionWord} />
          </View>
        </NativeOnlyAnimatedView>
      )}
      {state === 'loading' && (
        <View {...loadingBodyA11yProps(a11yLabels?.loading)}>
          <CardKpiSkeleton kpi={data} trendPlacement="trailing" />
        </View>
      )}
      <DashboardCardMessage
        state={state}
        messages={labels}
        emptyIcon={ChartColumn}
        isCompact
        onRetry={onRetry}
        retryTestID={testIDs?.retry}
      />
    </DashboardCard>
  );
}
