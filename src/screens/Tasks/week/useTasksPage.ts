import { onlineManager } from '@tanstack/react-query';
import { useMemo, useState } from 'react';
import { queryClient } from '@/api/queryClient';
import { retryReads, runBoundedRefetch } from '@/api/retry';
import { toWeekTaskItemData, type WeekItem } from '@/components/tasks/taskModel';
import { foldInFlightRetry, resolveQueryScreenState } from '@/components/ui/queryState';
import { taskKeys } from '@/data/tasks/counselingTasks';
import { studentHomeworkKeys } from '@/data/tasks/studentHomework';
import { useStudentHomework } from '@/data/tasks/useStudentHomework';
import { useTasksWeek } from '@/data/tasks/useTasksWeek';
import { useTranslation } from '@/localization';
import { dayKey, daysOfWeek } from '@/utils/countryClock';
import { useCalendarDayKey } from '@/utils/react/useCalendarDayKey';
import { useNetworkState } from '@/utils/react/useNetworkState';
import { isHomeworkOnMobile } from '../homeworkOnMobile';
import { useDayRolloverReset } from './useDayRolloverReset';
import { bucketWeekItems, isoDay } from './weekBuckets';
import { HERE_AND_NOW, headerWeekOf, selectedDayOf, stepped, tapped } from './weekPlace';

const coachReads = { queryKey: taskKeys.all, type: 'active' } as const;
const homeworkReads = { queryKey: studentHomeworkKeys.list() };

const readAll = () => Promise.all([retryReads(coachReads), retryReads(homeworkReads)]);

/** The student's week of work: where they are in it, what the day holds, and how it stands. */
export function useTasksPage() {
  const { t } = useTranslation();
  const { isOnline } = useNetworkState();
  const [hasHomework] = useState(() => isHomeworkOnMobile());
  const [place, setPlace] = useState(HERE_AND_NOW);
  const [isPullRefreshing, setIsPullRefreshing] = useState(false);

  const calendarDay = useCalendarDayKey();
  const today = isoDay(calendarDay);
  useDayRolloverReset(calendarDay, () => {
    setPlace(HERE_AND_NOW);
    void queryClient.invalidateQueries({ queryKey: taskKeys.all });
    void queryClient.invalidateQueries({ queryKey: studentHomeworkKeys.all });
  });

  const coach = useTasksWeek(place.requestedWeek);
  const { calendar, tasks, isTransitioning } = coach;
  const homework = useStudentHomework({ enabled: hasHomework });
  const homeworkList = homework.data;

  const headerWeek = headerWeekOf(place, (!isTransitioning && calendar) || null, today);
  const start = headerWeek?.start ?? '';
  const days = useMemo(() => daysOfWeek(start), [start]);
  const selectedDay = selectedDayOf(place, days, calendar?.current_week, today);

  const buckets = useMemo(() => {
    // Days of another time zone hold other homework.
    if (!calendar || !tasks || !calendarDay) return null;
    const items: WeekItem[] = [
      ...tasks.map((task) => ({ kind: 'coach', task }) as const),
      ...(homeworkList ?? []).map((item) => ({ kind: 'homework', item }) as const),
    ];
    return bucketWeekItems(items, calendar);
  }, [calendar, tasks, homeworkList, calendarDay]);
  const dayItems = useMemo(() => {
    const items = (selectedDay && buckets?.get(selectedDay)) || [];
    return items.map((item) => toWeekTaskItemData(item, t));
  }, [buckets, selectedDay, t]);

  const hasData = !isTransitioning && (coach.isSuccess || dayItems.length > 0);
  const { retrying, isError } = foldInFlightRetry({ ...coach, isOnline });
  // A read that is repeated without data counts as pending again.
  const isFirstHomeworkRead =
    hasHomework &&
    homework.isLoading &&
    homework.failureCount === 0 &&
    homework.errorUpdateCount === 0;
  const screenState = resolveQueryScreenState({
    isPending: coach.isPending || isTransitioning || (retrying && !hasData) || isFirstHomeworkRead,
    isPaused: coach.isPaused,
    isError,
    isOnline,
    hasData,
    isEmpty: dayItems.length === 0,
    keepDataOnError: true,
  });

  const step = (direction: -1 | 1) => {
    const week = direction < 0 ? calendar?.prev_week : calendar?.next_week;
    if (week == null || isTransitioning) return;
    const shownStart = headerWeek?.start ?? null;
    setPlace(stepped({ week, direction, shownStart, shownDays: days, selectedDay }));
  };

  return {
    headerWeek,
    days,
    today,
    selectedDay,
    direction: place.direction,
    dayItems,
    screenState,
    hasHomework,
    isHomeworkMissing: hasHomework && homework.isError,
    isPullRefreshing,
    canStepBack: !isTransitioning && calendar?.prev_week != null,
    canStepAhead: !isTransitioning && calendar?.next_week != null,
    requestedWeek: place.requestedWeek,
    onPrevWeek: () => step(-1),
    onNextWeek: () => step(1),
    onSelectDay: (day: Date) => setPlace(tapped(place, dayKey(day), selectedDay)),
    onRetry: () => void readAll(),
    onHomeworkRetry: () => void retryReads(homeworkReads),
    onPullRefresh: () => {
      setIsPullRefreshing(true);
      runBoundedRefetch(readAll, onlineManager.isOnline()).finally(() =>
        setIsPullRefreshing(false),
      );
    },
  };
}
