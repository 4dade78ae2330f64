import { useEffect, useEffectEvent, useRef } from 'react';
import { type CountryWeek, dayKey, isWithinWeek } from '@/utils/countryClock';

interface Rollover {
  week: CountryWeek | undefined;
  today: Date;
  /** Whether the screen shows the present week and today, rather than what the student chose. */
  followsToday: boolean;
  refetch: () => void;
}

/** Reads the present week again when its last day has passed, once a day. */
export function useWeekRolloverRefetch({ week, today, followsToday, refetch }: Rollover): void {
  const askedOn = useRef<string>(undefined);
  const readAgain = useEffectEvent(refetch);
  useEffect(() => {
    if (!week?.is_current || !followsToday) return;
    const day = isWithinWeek(week, today) ? undefined : dayKey(today);
    if (day !== undefined && day !== askedOn.current) readAgain();
    askedOn.current = day;
  }, [week, today, followsToday]);
}
