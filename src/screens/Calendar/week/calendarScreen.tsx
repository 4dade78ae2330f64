import { useRouter } from 'expo-router';
import { ActivityIndicator, View } from 'react-native';
import { type EventHost, eventDetailHref } from '@/components/calendar/eventRoute';
import { TabRootPage } from '@/components/navigation/tabRoot/tabRootPage';
import { PullToRefresh } from '@/components/ui/pullToRefresh';
import { CenteredStateOverlay } from '@/components/ui/queryState';
import { RetryButton } from '@/components/ui/retryButton';
import { TestIDs } from '@/components/ui/testIds';
import { Text } from '@/components/ui/variantText';
import { VyoMessage } from '@/components/ui/vyo';
import { useTranslation } from '@/localization';
import { CalendarTimeGrid } from './calendarTimeGrid';
import { CalendarWeekHeader } from './calendarWeekHeader';
import { useCalendarPage } from './useCalendarPage';

const NO_EVENTS: never[] = [];

interface CalendarWeekProps {
  /** The tab in which a lesson opens from here. */
  lessonHost: EventHost;
}

/** The student's week, one day at a time, by the clock of their country. */
function CalendarWeek({ lessonHost }: CalendarWeekProps) {
  const router = useRouter();
  const page = useCalendarPage();
  const isCovered = page.state !== 'default';

  const openEvent = (id: string) => {
    const event = page.eventWithId(id);
    const href = event && eventDetailHref(event, page.requestedWeek ?? undefined, lessonHost);
    if (href) router.push(href);
  };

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
          onEventPress={openEvent}
        />
        {isCovered && (
          <CenteredStateOverlay>
            {page.state === 'loading' ? <LoadingWeek /> : <MissingWeek page={page} />}
          </CenteredStateOverlay>
        )}
      </View>
    </>
  );
}

function LoadingWeek() {
  const { t } = useTranslation();
  return (
    <View aria-busy className="items-center gap-3">
      <ActivityIndicator size="large" />
      <Text className="text-muted-foreground text-sm">{t('v3.calendar.loading.message')}</Text>
    </View>
  );
}

function MissingWeek({ page }: { page: ReturnType<typeof useCalendarPage> }) {
  const { t } = useTranslation();
  const isOffline = page.state === 'offline';
  const { offline, error } = TestIDs.calendar;
  return (
    <VyoMessage
      role="alert"
      size="section"
      mood={isOffline ? 'asleep' : 'puzzled'}
      title={t(isOffline ? 'v3.calendar.offline.title' : 'v3.calendar.error.title')}
      description={t(
        isOffline ? 'v3.calendar.offline.description' : 'v3.calendar.error.description',
      )}
    >
      <RetryButton
        label={t('v3.common.retry')}
        isRetrying={page.isRetrying}
        onPress={page.onRetry}
        testID={isOffline ? offline.retryButton : error.retryButton}
        pendingTestID={offline.retryPending}
      />
    </VyoMessage>
  );
}

function CalendarPage({ lessonHost }: CalendarWeekProps) {
  const { t } = useTranslation();
  return (
    <TabRootPage title={t('v3.tabs.calendar')}>
      <CalendarWeek lessonHost={lessonHost} />
    </TabRootPage>
  );
}

export const CalendarScreen = () => <CalendarPage lessonHost="calendar" />;

/** The calendar inside the coaching tab. */
export const CoachCalendarScreen = () => <CalendarPage lessonHost="coach" />;
