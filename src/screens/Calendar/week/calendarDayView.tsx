import type { ReactNode } from 'react';
import { View } from 'react-native';
import { PullToRefresh } from '@/components/ui/pullToRefresh';
import { CenteredStateOverlay } from '@/components/ui/queryState';
import { TestIDs } from '@/components/ui/testIds';
import { CalendarTimeGrid } from './calendarTimeGrid';
import { CalendarWeekHeader } from './calendarWeekHeader';
import type { useCalendarPage } from './useCalendarPage';

const NO_EVENTS: never[] = [];

interface CalendarDayViewProps {
  page: ReturnType<typeof useCalendarPage>;
  /** Stands in the place of the day's events. */
  overlay?: ReactNode;
  onEventPress: (id: string) => void;
}

/** A week, and the hours of one of its days. */
export function CalendarDayView({ page, overlay, onEventPress }: CalendarDayViewProps) {
  const isCovered = Boolean(overlay);
  return (
    <>
      <CalendarWeekHeader page={page} />
      <View className="flex-1">
        <CalendarTimeGrid
          day={page.selectedDay}
          events={isCovered ? NO_EVENTS : page.events}
          clock={page.clock}
          isCovered={isCovered}
          refreshControl={
            <PullToRefresh
              refreshing={page.isPullRefreshing}
              onRefresh={page.onPullRefresh}
              testID={TestIDs.calendar.refreshIndicator}
            />
          }
          onEventPress={onEventPress}
        />
        {isCovered && <CenteredStateOverlay>{overlay}</CenteredStateOverlay>}
      </View>
    </>
  );
}
