import { keepPreviousData, useQuery } from '@tanstack/react-query';
import { RETRY_CONFIG } from '@/api/config';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import { fetchCounselingCalendar, fetchCounselingTasks, taskKeys } from './counselingTasks';

/** A week of the coach and its tasks; without a number, the one that holds today. */
export function useTasksWeek(week?: number | null) {
  const isSignedIn = useIsSignedIn();
  const options = {
    ...RETRY_CONFIG,
    enabled: isSignedIn,
    staleTime: 0,
    refetchOnMount: 'always',
    placeholderData: keepPreviousData,
  } as const;
  const calendar = useQuery({
    ...options,
    queryKey: taskKeys.calendar(week),
    queryFn: () => fetchCounselingCalendar(week),
  });
  const tasks = useQuery({
    ...options,
    queryKey: taskKeys.week(week),
    queryFn: () => fetchCounselingTasks(week),
  });
  return {
    calendar: calendar.data,
    tasks: tasks.data,
    /** What is there belongs to the week before, until this one has come. */
    isTransitioning: calendar.isPlaceholderData || tasks.isPlaceholderData,
    isPending: calendar.isPending || tasks.isPending,
    isPaused: calendar.isPaused || tasks.isPaused,
    isSuccess: calendar.isSuccess && tasks.isSuccess,
    isError: calendar.isError || tasks.isError,
    isFetching: calendar.isFetching || tasks.isFetching,
    error: calendar.error ?? tasks.error,
  };
}
