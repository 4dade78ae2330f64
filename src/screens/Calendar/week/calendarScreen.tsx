import { useRouter } from 'expo-router';
import { ActivityIndicator, View } from 'react-native';
import { type EventHost, eventDetailHref } from '@/components/calendar/eventRoute';
import { TabRootPage } from '@/components/navigation/tabRoot/tabRootPage';
import { RetryButton } from '@/components/ui/retryButton';
import { TestIDs } from '@/components/ui/testIds';
import { Text } from '@/components/ui/variantText';
import { VyoMessage } from '@/components/ui/vyo';
import { useTranslation } from '@/localization';
import { CalendarDayView } from './calendarDayView';
import { useCalendarPage } from './useCalendarPage';

interface CalendarScreenContentProps {
  /** The tab in which a lesson opens from here. */
  lessonHost: EventHost;
}

/** The student's week, one day at a time, by the clock of their country. */
function CalendarScreenContent({ lessonHost }: CalendarScreenContentProps) {
  const router = useRouter();
  const page = useCalendarPage();

  const openEvent = (id: string) => {
    const event = page.eventWithId(id);
    const href = event && eventDetailHref(event, page.requestedWeek ?? undefined, lessonHost);
    if (href) router.push(href);
  };
  const overlay = page.state === 'loading' ? <LoadingWeek /> : <MissingWeek page={page} />;
  return (
    <CalendarDayView
      page={page}
      overlay={page.state === 'default' ? undefined : overlay}
      onEventPress={openEvent}
    />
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

function CalendarPage({ lessonHost }: CalendarScreenContentProps) {
  const { t } = useTranslation();
  return (
    <TabRootPage title={t('v3.tabs.calendar')}>
      <CalendarScreenContent lessonHost={lessonHost} />
    </TabRootPage>
  );
}

export const CalendarScreen = () => <CalendarPage lessonHost="calendar" />;

/** The calendar inside the coaching tab. */
export const CoachCalendarScreen = () => <CalendarPage lessonHost="coach" />;
