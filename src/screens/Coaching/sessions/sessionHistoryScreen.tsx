import { useRouter } from 'expo-router';
import { useCallback, useMemo } from 'react';
import { SafeAreaView } from 'react-native-safe-area-context';
import { NativeHeader } from '@/components/navigation/nativeHeader';
import { useSideEdges } from '@/components/navigation/tabRoot/tabRootHeader';
import { resolveQueryScreenState } from '@/components/ui/queryState';
import { TestIDs } from '@/components/ui/testIds';
import { toTimelineSession } from '@/data/coaching/sessionFormat';
import { useSessionHistory } from '@/data/coaching/useSessionHistory';
import { toBcp47, useTranslation } from '@/localization';
import { useNetworkState } from '@/utils/react/useNetworkState';
import { OlderPageFailure } from '../pagedList';
import { rateSessionHref } from './rateSessionHref';
import { SessionHistoryTimeline } from './sessionHistoryTimeline';

/** All sessions that the student has had. */
export function SessionHistoryScreen() {
  const { t } = useTranslation();
  const router = useRouter();
  const { isOnline } = useNetworkState();
  const { sessions, dataUpdatedAt, ...history } = useSessionHistory();
  const localeTag = toBcp47(t.locale);
  const rows = useMemo(
    () => sessions.map((session) => toTimelineSession(session, localeTag, dataUpdatedAt)),
    [sessions, localeTag, dataUpdatedAt],
  );
  const rate = useCallback((id: string) => router.push(rateSessionHref(id)), [router]);

  return (
    <SafeAreaView edges={useSideEdges()} className="bg-background flex-1">
      <NativeHeader variant="titleLeft" title={t('v3.coaching.sessionHistory.title')} back />
      <SessionHistoryTimeline
        sessions={rows}
        state={resolveQueryScreenState({ ...history, isOnline, isEmpty: rows.length === 0 })}
        hasMore={history.hasMore}
        loadingMore={history.isLoadingMore}
        onLoadMore={history.loadMore}
        onRefresh={history.refresh}
        onRetry={history.retry}
        onEvaluate={rate}
        ListFooterSlot={
          history.hasOlderError ? (
            <OlderPageFailure
              list="sessionHistory"
              onRetry={history.retryOlder}
              retryTestID={TestIDs.coaching.sessionHistory.olderRetry}
            />
          ) : undefined
        }
      />
    </SafeAreaView>
  );
}
