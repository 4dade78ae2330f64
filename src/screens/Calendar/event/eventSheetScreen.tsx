import { useLocalSearchParams } from 'expo-router';
import { useEffect } from 'react';
import { useRetry } from '@/api/retry';
import { eventTypeLabel, resolveEventCaption } from '@/components/calendar/eventKinds';
import { useCloseScreen } from '@/components/navigation/useCloseScreen';
import { resolveQueryScreenState } from '@/components/ui/queryState';
import { RetryButton } from '@/components/ui/retryButton';
import { SheetFailure, SheetLoading, SheetPage } from '@/components/ui/sheetBars';
import { TestIDs } from '@/components/ui/testIds';
import { calendarKeys } from '@/data/calendar/calendarService';
import { useCalendarWeek } from '@/data/calendar/useCalendarWeek';
import { useTranslation } from '@/localization';
import { useNetworkState } from '@/utils/react/useNetworkState';
import { CalendarEventSheet } from './calendarEventSheet';
import { toEventSheetData } from './eventSheetData';

const testIDs = TestIDs.calendar.eventSheet;

type EventParams = { id: string; weekStart?: string; host?: string };

/** The sheet of an event, which is looked for in its week. */
export function EventSheetScreen() {
  const { t } = useTranslation();
  const { id, weekStart, host } = useLocalSearchParams<EventParams>();
  const { isOnline } = useNetworkState();
  const close = useCloseScreen();
  const { data, dataUpdatedAt, ...query } = useCalendarWeek(weekStart, {
    pollPreparingSummaries: true,
  });
  const { retry, isRetrying } = useRetry({ queryKey: calendarKeys.week(weekStart) });

  const event = data?.events.find((candidate) => candidate.id === id);
  const state = resolveQueryScreenState({
    // A kept week may be older than the event.
    isPending: query.isPending || (!event && query.isFetching),
    isPaused: query.isPaused,
    // A failed read that is repeated counts as pending; its page stays until the answer is there.
    isError: query.isError || (isRetrying && !data),
    isOnline,
    hasData: event !== undefined,
    keepDataOnError: true,
  });

  const title =
    event &&
    resolveEventCaption(
      event.title,
      event.type,
      (type) => eventTypeLabel(type, t),
      t('v3.calendar.event.untitled'),
    );
  const shown = event && toEventSheetData(event, { title: title ?? '', readAt: dataUpdatedAt });

  const isGone = state === 'default' && !shown;
  useEffect(() => {
    if (isGone) close();
  }, [isGone, close]);

  const closing = {
    onClose: close,
    closeLabel: t('v3.calendar.eventDetail.closeLabel'),
    closeTestID: testIDs.close,
  };
  if (state === 'loading') {
    return (
      <SheetLoading
        message={t('v3.calendar.loading.message')}
        testID={testIDs.loading}
        {...closing}
      />
    );
  }
  if (state === 'error' || state === 'offline') {
    const isOffline = state === 'offline';
    return (
      <SheetFailure
        mood={isOffline ? 'asleep' : 'puzzled'}
        title={t(isOffline ? 'v3.calendar.offline.title' : 'v3.calendar.error.title')}
        description={t(
          isOffline ? 'v3.calendar.offline.description' : 'v3.calendar.error.description',
        )}
        testID={testIDs.error}
        {...closing}
      >
        <RetryButton
          label={t('v3.common.retry')}
          isRetrying={isRetrying}
          onPress={retry}
          testID={testIDs.errorRetry}
          pendingTestID={testIDs.errorRetryPending}
        />
      </SheetFailure>
    );
  }

  return (
    <SheetPage testID={shown ? testIDs.root : undefined}>
      {shown && <CalendarEventSheet key={event.id} event={event} data={shown} host={host} />}
    </SheetPage>
  );
}
