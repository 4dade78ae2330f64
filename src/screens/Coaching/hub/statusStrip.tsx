import { StyleSheet, View } from 'react-native';
import { cn } from '@/components/ui/cn';
import { Text } from '@/components/ui/variantText';
import type { WeekStatus } from './seasonProgress';

const FILLS: Record<WeekStatus, string> = {
  attended: 'bg-success',
  cancelled: 'bg-destructive',
  missed: 'bg-border-heavy',
  high: 'bg-success',
  medium: 'bg-warning',
  low: 'bg-destructive',
  no_homework: 'bg-border-heavy',
  unused: 'bg-secondary',
};

/** With more weeks than these, the space between them is a hairline. */
const MAX_SPACED_WEEKS = 36;

export type LegendEntry = { status: WeekStatus; label: string };

interface StatusStripProps {
  weeks: readonly WeekStatus[];
  legend: readonly LegendEntry[];
  /** Says what the colours show. */
  label: string;
}

/** One mark for each week of a season, in the colour of what became of it. */
export function StatusStrip({ weeks, legend, label }: StatusStripProps) {
  const gap = weeks.length > MAX_SPACED_WEEKS ? StyleSheet.hairlineWidth : 4;
  return (
    <View className="gap-2">
      <View accessible role="img" aria-label={label} className="h-4 flex-row" style={{ gap }}>
        {weeks.length === 0 && <View className="bg-secondary flex-1 rounded-xs" />}
        {weeks.map((status, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a week is its place in the season
          <View key={index} className={cn('flex-1 rounded-[2px]', FILLS[status])} />
        ))}
      </View>
      <View aria-hidden className="flex-row flex-wrap gap-x-3 gap-y-1">
        {legend.map(({ status, label: name }) => (
          <View key={status} className="flex-row items-center gap-1.5">
            <View className={cn('size-2 rounded-full', FILLS[status])} />
            <Text className="text-muted-foreground text-xs">{name}</Text>
          </View>
        ))}
      </View>
    </View>
  );
}
