import ClipboardCheck from 'lucide-react-native/icons/clipboard-check';
import Clock from 'lucide-react-native/icons/clock';
import { View } from 'react-native';
import { Icon, type IconComponent } from '@/components/ui/icon';
import { StarDisplay } from '@/components/ui/starRating';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import { useTranslation } from '@/localization';

interface SessionMetaItemProps {
  icon: IconComponent;
  label: string;
  value: string;
}

/** One fact of a session, such as how long it took. */
export function SessionMetaItem({ icon, label, value }: SessionMetaItemProps) {
  return (
    <View
      accessible
      role="group"
      aria-label={`${label} ${value}`}
      className="flex-row items-center gap-1.5"
    >
      <Icon as={icon} strokeWidth={2} className="text-muted-foreground size-3.5" />
      <Text aria-hidden className="text-sm font-medium tabular-nums">
        {value}
      </Text>
    </View>
  );
}

const TEXTS = {
  lastSession: {
    duration: 'v3.coaching.overview.a11y.lastSessionDuration',
    homework: 'v3.coaching.overview.a11y.lastSessionHomework',
    rating: 'v3.coaching.overview.a11y.lastSessionRating',
    rate: 'v3.coaching.overview.lastSession.evaluate',
  },
  history: {
    duration: 'v3.coaching.sessionHistory.a11y.duration',
    homework: 'v3.coaching.sessionHistory.a11y.homework',
    rating: 'v3.coaching.sessionHistory.a11y.rating',
    rate: 'v3.coaching.sessionHistory.evaluate',
  },
} as const;

interface SessionFactsProps {
  place: keyof typeof TEXTS;
  durationLabel?: string;
  homeworkLabel?: string;
  rating?: number;
  /** Present while the session can be rated. */
  onRate?: () => void;
  rateTestID?: string;
}

/** The last line of a session; none at all when there is nothing to tell. */
export function SessionFacts({
  place,
  durationLabel,
  homeworkLabel,
  rating,
  onRate,
  rateTestID,
}: SessionFactsProps) {
  const { t } = useTranslation();
  const texts = TEXTS[place];
  const hasRating = rating !== undefined;
  if (!durationLabel && !homeworkLabel && !hasRating && !onRate) return null;
  return (
    <View className="border-border flex-row flex-wrap items-center gap-x-4 gap-y-2 border-t pt-3">
      {durationLabel && (
        <SessionMetaItem icon={Clock} label={t(texts.duration)} value={durationLabel} />
      )}
      {homeworkLabel && (
        <SessionMetaItem icon={ClipboardCheck} label={t(texts.homework)} value={homeworkLabel} />
      )}
      <View className="ms-auto">
        {hasRating ? (
          <StarDisplay size="sm" value={rating} a11yLabel={t(texts.rating, { value: rating })} />
        ) : (
          onRate && (
            <Button variant="outline" size="sm" hitSlop={8} testID={rateTestID} onPress={onRate}>
              <Text>{t(texts.rate)}</Text>
            </Button>
          )
        )}
      </View>
    </View>
  );
}
