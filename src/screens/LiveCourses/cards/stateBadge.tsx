import Clock from 'lucide-react-native/icons/clock';
import { FadeIn } from 'react-native-reanimated';
import { NativeOnlyAnimatedView } from '@/components/ui/animatedView';
import { cn } from '@/components/ui/cn';
import { Icon } from '@/components/ui/icon';
import { Text } from '@/components/ui/variantText';
import { toBcp47, useTranslation } from '@/localization';
import { formatCountdown, formatCountdownA11y, type StartCountdown } from '../model/lessonState';
import { LivePulseDot } from './livePulseDot';

const BADGE =
  'absolute flex-row items-center gap-1.5 rounded-full border border-white/20 shadow-sm';
const SIZES = {
  sm: { badge: 'px-2 py-0.5', text: 'text-[11px]', icon: 'size-3', dot: 6 },
  lg: { badge: 'px-3 py-1.5', text: 'text-sm', icon: 'size-4', dot: 10 },
} as const;

const appear = FadeIn.duration(150);

interface BadgeProps {
  size?: keyof typeof SIZES;
  /** Where it lies on the picture. */
  className: string;
}

/** The mark of a lesson that is on. */
export function LiveBadge({ size = 'sm', className }: BadgeProps) {
  const { t } = useTranslation();
  const look = SIZES[size];
  return (
    <NativeOnlyAnimatedView
      entering={appear}
      className={cn(BADGE, 'bg-destructive', look.badge, className)}
    >
      <LivePulseDot size={look.dot} />
      <Text className={cn('font-semibold tracking-wider text-white', look.text)}>
        {t('v3.liveCourses.common.liveBadge').toLocaleUpperCase(toBcp47(t.locale))}
      </Text>
    </NativeOnlyAnimatedView>
  );
}

/** The last hour before a lesson, second by second. */
export function CountdownBadge({
  countdown,
  size = 'sm',
  className,
}: BadgeProps & { countdown: StartCountdown }) {
  const { t } = useTranslation();
  const look = SIZES[size];
  return (
    <NativeOnlyAnimatedView
      entering={appear}
      {...(size === 'lg'
        ? { accessible: true, role: 'timer', 'aria-label': formatCountdownA11y(countdown, t) }
        : // The card around it says the time itself.
          { 'aria-hidden': true })}
      className={cn(BADGE, 'bg-primary-neutral', look.badge, className)}
    >
      <Icon as={Clock} className={cn('text-primary-neutral-foreground', look.icon)} />
      <Text className={cn('text-primary-neutral-foreground font-semibold tabular-nums', look.text)}>
        {countdown.hasStarted
          ? t('v3.liveCourses.common.countdownStarting')
          : formatCountdown(countdown)}
      </Text>
    </NativeOnlyAnimatedView>
  );
}
