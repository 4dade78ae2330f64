import { useMemo, useState } from 'react';
import { useRetry } from '@/api/retry';
import { eventTypeLabel, toCalendarEvents } from '@/components/calendar/eventKinds';
import { useTabReentry } from '@/components/navigation/useTabReentry';
import { resolveQueryScreenState } from '@/components/ui/queryState';
import { useUser } from '@/data/account/useUser';
import { calendarKeys } from '@/data/calendar/calendarService';
import { useCalendarWeek } from '@/data/calendar/useCalendarWeek';
import { toBcp47, useTranslation } from '@/localization';
import { announce } from '@/platform/screenReader';
import {
  calendarDay,
  countryToday,
  dateFromDayKey,
  dayKey,
  daysOfWeek,
  isWithinLocalWeek,
  isWithinWeek,
  parseCountryWallClock,
  resolveCountryClock,
  resolvePendingSelectedDay,
  resolveSelectedDay,
  shiftDayKey,
  startOfWeek,
} from '@/utils/countryClock';
import { dateFormat, WEEKDAY_AND_DATE } from '@/utils/dateFormat';
import { useReadingOfNow } from '@/utils/react/useCalendarInstant';
import { useNetworkState } from '@/utils/react/useNetworkState';
import { useWeekRolloverRefetch } from './useWeekRolloverRefetch';

/** The week in the student's country: which one is shown, what it holds, and how it stands. */
export function useCalendarPage() {
  const { t } = useTranslation();
  const { isOnline } = useNetworkState();
  const timezone = useUser().data?.timezone;
  /** The first day of a week that the student went to; null for the present one. */
  const [requestedWeek, setRequestedWeek] = useState<string | null>(null);
  const [chosenDay, setChosenDay] = useState<Date | null>(null);
  const [wasElsewhere, setWasElsewhere] = useState(false);

  const { data, ...query } = useCalendarWeek(requestedWeek);
  const week = data?.week;
  const reads = { queryKey: calendarKeys.week(requestedWeek) };
  const { retry, isRetrying } = useRetry(reads);
  const pull = useRetry(reads);

  // While another week is loading, the clock stays that of the one before.
  const [lastStart, setLastStart] = useState(week?.start);
  if (week && week.start !== lastStart) setLastStart(week.start);
  const envelopeIso = week?.start ?? lastStart;
  const clock = useMemo(
    () => resolveCountryClock({ zone: timezone, envelopeIso }),
    [timezone, envelopeIso],
  );
  const todayKey = useReadingOfNow((now) => dayKey(countryToday(clock, now) ?? now));
  const today = useMemo(() => dateFromDayKey(todayKey) ?? calendarDay(new Date()), [todayKey]);

  useWeekRolloverRefetch({
    week,
    today,
    followsToday: requestedWeek === null && chosenDay === null,
    refetch: () => void query.refetch(),
  });

  const requestedStart = requestedWeek === null ? null : dateFromDayKey(requestedWeek);
  const loadedStart = week ? parseCountryWallClock(week.start) : null;
  const firstDay = dayKey(loadedStart ?? requestedStart ?? startOfWeek(today));
  const days = useMemo(() => daysOfWeek(firstDay), [firstDay]);
  const [start = today] = days;
  const selectedDay = calendarDay(
    week
      ? resolveSelectedDay(week, chosenDay, today)
      : resolvePendingSelectedDay(start, chosenDay, today),
  );

  // A failed read that is repeated counts as pending; its page stays until the answer is there.
  const isRepeated = isRetrying && !week && query.errorUpdateCount > 0;
  const state = resolveQueryScreenState({
    isPending: query.isPending,
    isPaused: query.isPaused,
    isError: query.isError || isRepeated || (week !== undefined && !loadedStart),
    isOnline,
    hasData: week !== undefined,
  });

  const apiEvents = data?.events;
  const events = useMemo(
    () =>
      toCalendarEvents(apiEvents ?? [], t('v3.calendar.event.untitled'), (type) =>
        eventTypeLabel(type, t),
      ),
    [apiEvents, t],
  );

  const showToday = () => {
    setRequestedWeek(null);
    setChosenDay(null);
  };
  useTabReentry({
    onLeave: () => {
      setWasElsewhere(requestedWeek !== null || chosenDay !== null);
      showToday();
    },
    onReturn: () => {
      if (wasElsewhere) announce(dateFormat(toBcp47(t.locale), WEEKDAY_AND_DATE).format(today));
      setWasElsewhere(false);
    },
  });

  const step = (weeks: -1 | 1) => {
    setRequestedWeek(shiftDayKey(firstDay, 7 * weeks));
    setChosenDay(null);
  };
  const isInShownWeek = (day: Date) =>
    week ? isWithinWeek(week, day) : isWithinLocalWeek(start, day);

  return {
    state,
    clock,
    today,
    days,
    selectedDay,
    events,
    /** The event as the server sent it. */
    eventWithId: (id: string) => apiEvents?.find((event) => event.id === id),
    requestedWeek,
    isPullRefreshing: pull.isRetrying,
    isRetrying,
    onRetry: retry,
    onPrevWeek: () => step(-1),
    onNextWeek: () => step(1),
    onSelectDay: (day: Date) => {
      if (isInShownWeek(day)) setChosenDay(day);
    },
    onPullRefresh: pull.retry,
  };
}
