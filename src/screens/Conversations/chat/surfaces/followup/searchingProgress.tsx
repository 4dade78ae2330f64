import { useEffect, useState } from 'react';
import { View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useReduceMotion } from '@/components/ui/pressable';
import { useTranslation } from '@/localization';
import { useForeground } from '@/utils/react/useForeground';

const TICK_MS = 5000;

/** How much of a time has passed, from 0 to 1. A device whose clock is slow is at its beginning. */
export function elapsedFractionAt(now: number, startedAt: number, expiresAt: number): number {
  const length = Math.max(0, expiresAt - startedAt);
  return length === 0 ? 1 : Math.min(1, Math.max(0, (now - startedAt) / length));
}

/** The time now and then, until the end has come. */
function useTimeUntil(end: number): number {
  const [now, setNow] = useState(Date.now);
  const hasEnded = now >= end;
  useForeground(() => setNow(Date.now()));
  useEffect(() => {
    if (hasEnded) return;
    const timer = setInterval(() => setNow(Date.now()), TICK_MS);
    return () => clearInterval(timer);
  }, [hasEnded]);
  return now;
}

interface SearchingProgressProps {
  /** Without it the search counts from when it is first seen. */
  startedAt?: number;
  expiresAt: number;
}

/** How much of the time for a search has passed. Another search takes another one of these. */
export function SearchingProgress({ startedAt, expiresAt }: SearchingProgressProps) {
  const { t } = useTranslation();
  const reduceMotion = useReduceMotion();
  const [seenAt] = useState(Date.now);
  const now = useTimeUntil(expiresAt);
  const start = startedAt ?? seenAt;
  const percentAt = (time: number) => elapsedFractionAt(time, start, expiresAt) * 100;

  // One animation for all that is left: the script thread has no part in it.
  const [filling] = useState(() => ({
    width: '100%' as const,
    animationName: { from: { width: `${percentAt(seenAt)}%` as const }, to: { width: '100%' } },
    animationDuration: Math.max(0, expiresAt - Math.max(seenAt, start)),
    animationTimingFunction: 'linear' as const,
  }));
  const steps = { width: `${percentAt(now)}%` as const };

  return (
    <View
      accessible
      role="progressbar"
      aria-label={t('v3.chat.qanda.followup.searching.progressAriaLabel')}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(percentAt(now))}
      className="bg-secondary h-1.5 flex-1 overflow-hidden rounded-full"
    >
      <Animated.View
        className="bg-primary h-full rounded-full"
        style={reduceMotion ? steps : filling}
      />
    </View>
  );
}
