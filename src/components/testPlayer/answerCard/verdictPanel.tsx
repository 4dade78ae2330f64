import CircleCheck from 'lucide-react-native/icons/circle-check';
import CircleX from 'lucide-react-native/icons/circle-x';
import Info from 'lucide-react-native/icons/info';
import { View } from 'react-native';
import { cn } from '@/components/ui/cn';
import { Icon } from '@/components/ui/icon';
import { interpolate } from '@/components/ui/queryState';
import { Text } from '@/components/ui/variantText';
import { useAppearingNews } from '@/platform/screenReader';
import type { Verdict } from '../playerTest';
import type { TestScreenLabels } from '../testScreenLabels';

/** What came of an answer, with the letters of the choices as far as they are known. */
export type VerdictData = { verdict: Verdict; correctChoice?: string; givenChoice?: string };

const LOOKS = {
  correct: { glyph: CircleCheck, badge: 'bg-success/15', text: 'text-success-text' },
  incorrect: { glyph: CircleX, badge: 'bg-destructive/15', text: 'text-destructive-text' },
  blank: { glyph: Info, badge: 'bg-secondary', text: 'text-muted-foreground' },
} as const;

interface VerdictPanelProps {
  data: VerdictData;
  labels: TestScreenLabels['player']['answer'];
  /** A verdict that is news is read out by itself. */
  isNews: boolean;
}

export function VerdictPanel({ data, labels, isNews }: VerdictPanelProps) {
  const { verdict, correctChoice, givenChoice } = data;
  const { glyph, badge, text } = LOOKS[verdict];
  const title = labels[`${verdict}Title`];
  const description =
    correctChoice &&
    interpolate(labels[`${verdict}Description`], { correct: correctChoice, given: givenChoice });
  const spoken = description ? `${title}. ${description}` : title;
  useAppearingNews(isNews ? spoken : undefined);
  return (
    <View
      accessible
      role="group"
      aria-label={spoken}
      aria-live={isNews ? 'polite' : 'off'}
      className="flex-row items-center gap-3"
    >
      <View className={cn('size-9 items-center justify-center rounded-full', badge)}>
        <Icon as={glyph} strokeWidth={2} className={text} />
      </View>
      <View className="min-w-0 flex-1">
        <Text className={cn('text-sm font-semibold', text)}>{title}</Text>
        {description ? <Text className={cn('text-xs', text)}>{description}</Text> : null}
      </View>
    </View>
  );
}
