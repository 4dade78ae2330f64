import { useQuery } from '@tanstack/react-query';
import { RETRY_CONFIG } from '@/api/config';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import { summaryPollInterval } from '../coaching/sessionFormat';
import { type CalendarWeekResponse, calendarKeys, fetchCalendarWeek } from './calendarService';

/** Reads again while a coaching session of the week may still get its summary. */
function preparingSummaries(data: CalendarWeekResponse | undefined): number | false {
  const over = (data?.events ?? []).flatMap(({ type, lifecycle_state: state, detail, end }) =>
    type === 'coaching' && state === 'completed' && detail
      ? [{ summary: detail.summary, end }]
      : [],
  );
  return summaryPollInterval(over);
}

/** The week that holds the day; without a day, the present one. */
export function useCalendarWeek(
  weekStart?: string | null,
  { pollPreparingSummaries = false } = {},
) {
  const isSignedIn = useIsSignedIn();
  return useQuery({
    ...RETRY_CONFIG,
    queryKey: calendarKeys.week(weekStart),
    queryFn: () => fetchCalendarWeek(weekStart),
    enabled: isSignedIn,
    staleTime: 0,
    refetchOnMount: 'always',
    refetchInterval: ({ state }) => pollPreparingSummaries && preparingSummaries(state.data),
  });
}
