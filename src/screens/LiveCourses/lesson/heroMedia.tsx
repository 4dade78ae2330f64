import { LinearGradient } from 'expo-linear-gradient';
import Clock from 'lucide-react-native/icons/clock';
import Play from 'lucide-react-native/icons/play';
import type { ReactElement } from 'react';
import { View } from 'react-native';
import { FadeIn } from 'react-native-reanimated';
import { NativeOnlyAnimatedView } from '@/components/ui/animatedView';
import { Icon } from '@/components/ui/icon';
import { Pressable } from '@/components/ui/pressable';
import { TestIDs } from '@/components/ui/testIds';
import { Text } from '@/components/ui/variantText';
import { useTranslation } from '@/localization';
import { Cover } from '../cards/cover';
import { CountdownBadge, LiveBadge } from '../cards/stateBadge';
import { useHeroWidth } from '../model/useHeroWidth';
import { useStartCountdown } from '../model/useStartCountdown';
import type { LessonDetailData } from './lessonDetailView';

const appear = FadeIn.duration(150);

const LIVE_SHADE = ['rgba(0, 0, 0, 0.45)', 'rgba(0, 0, 0, 0.1)', 'rgba(0, 0, 0, 0)'] as const;
const CHIP_SHADE = ['rgba(0, 0, 0, 0)', 'rgba(0, 0, 0, 0)', 'rgba(0, 0, 0, 0.35)'] as const;

const CORNER = 'start-3 top-3';
const CHIP = 'absolute flex-row items-center gap-1.5 rounded-full bg-black/75';

/** Counts down the last hour before the lesson. */
function StartMark({ startInstant }: { startInstant: number }) {
  const countdown = useStartCountdown(startInstant);
  if (!countdown) return null;
  return (
    <>
      <CountdownBadge size="lg" countdown={countdown} className={CORNER} />
      <NativeOnlyAnimatedView
        entering={appear}
        pointerEvents="none"
        className="border-primary/40 absolute inset-0 rounded-lg border"
      />
    </>
  );
}

const LiveMark = () => (
  <>
    <LinearGradient
      colors={LIVE_SHADE}
      pointerEvents="none"
      style={{ position: 'absolute', top: 0, left: 0, right: 0, height: '33%' }}
    />
    <LiveBadge size="lg" className={CORNER} />
    <View
      pointerEvents="none"
      className="border-destructive/90 absolute inset-0 rounded-lg border"
    />
  </>
);

function PreparingMark() {
  const { t } = useTranslation();
  return (
    <View className={`${CHIP} ${CORNER} px-3 py-1.5`}>
      <Icon as={Clock} className="size-4 text-white" />
      <Text className="text-sm font-medium text-white">
        {t('v3.liveCourses.lessonDetail.recordingPreparing')}
      </Text>
    </View>
  );
}

function DurationMark({ duration }: { duration: string }) {
  const { t } = useTranslation();
  return (
    <>
      <LinearGradient
        colors={CHIP_SHADE}
        pointerEvents="none"
        style={{ position: 'absolute', top: 0, bottom: 0, left: 0, right: 0 }}
      />
      <View
        accessible
        role="group"
        aria-label={t('v3.liveCourses.lessonDetail.a11y.duration', { duration })}
        className={`${CHIP} end-2 bottom-2 px-2 py-0.5`}
      >
        <Text className="text-xs font-medium text-white tabular-nums">{duration}</Text>
      </View>
    </>
  );
}

function PlayControl({ title, onPlay }: { title: string; onPlay: () => void }) {
  const { t } = useTranslation();
  return (
    <Pressable
      role="button"
      accessibilityLabel={t('v3.liveCourses.lessonDetail.a11y.play', { title })}
      feedback="scale"
      pressedScale={0.95}
      ripple={{ borderless: true, radius: 32, tone: 'onFilled' }}
      testID={TestIDs.liveCourses.detail.playButton}
      onPress={onPlay}
      className="absolute inset-0 items-center justify-center"
    >
      <View className="size-16 items-center justify-center rounded-full bg-black/60">
        <Icon as={Play} fill="white" className="ms-0.5 size-7 text-white" />
      </View>
    </Pressable>
  );
}

interface HeroMediaProps {
  data: Pick<
    LessonDetailData,
    'title' | 'state' | 'posterUrl' | 'startInstant' | 'videoUrl' | 'durationLabel'
  >;
  onPlay?: () => void;
  /** Where the recording plays. */
  playerSlot?: ReactElement;
}

/** The lesson's picture, with what the lesson is now. */
export function HeroMedia({ data, onPlay, playerSlot }: HeroMediaProps) {
  const { state, startInstant, durationLabel } = data;
  const width = useHeroWidth();
  return (
    <View className="w-full self-center" style={{ maxWidth: width }}>
      <Cover address={data.posterUrl} iconClassName="size-10" className="rounded-lg">
        {state === 'upcoming' && startInstant !== undefined && (
          <StartMark startInstant={startInstant} />
        )}
        {state === 'live' && <LiveMark />}
        {state === 'preparing' && <PreparingMark />}
        {state === 'completed' && durationLabel && <DurationMark duration={durationLabel} />}
        {state === 'completed' && onPlay && <PlayControl title={data.title} onPlay={onPlay} />}
        {playerSlot && (
          <View pointerEvents="box-none" className="absolute inset-0">
            {playerSlot}
          </View>
        )}
      </Cover>
    </View>
  );
}
