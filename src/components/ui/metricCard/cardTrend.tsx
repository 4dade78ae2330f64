import { View } from 'react-native';
import { cn } from '../cn';
import { spokenAs } from '../parts/spokenAs';
import { Text } from '../variantText';
import { type Trend, trendSentence } from './metricData';

export const TREND_GLYPHS = { up: '▲', down: '▼', neutral: '–' } as const;

export const TREND_CLASSES = {
  up: 'text-success-text',
  down: 'text-destructive-text',
  neutral: 'text-muted-foreground',
} as const;

/** Where a card's spoken texts hold the word for a direction. */
export const TREND_A11Y_KEYS = {
  up: 'trendUp',
  down: 'trendDown',
  neutral: 'trendNeutral',
} as const;

interface CardTrendProps {
  trend: Trend;
  a11yLabel?: string;
}

export function CardTrend({ trend, a11yLabel }: CardTrendProps) {
  const color = TREND_CLASSES[trend.direction];
  return (
    <View {...spokenAs(trendSentence(trend, a11yLabel))} className="flex-row items-center gap-0.5">
      <Text className={cn('text-3xs', color)}>{TREND_GLYPHS[trend.direction]}</Text>
      <Text numberOfLines={1} className={cn('text-xs font-medium tabular-nums', color)}>
        {trend.value}
      </Text>
    </View>
  );
}
