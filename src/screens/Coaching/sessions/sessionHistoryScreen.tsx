import { useRouter } from 'expo-router';
import { useCallback, useMemo, useRef, useState } from 'react';
import { SafeAreaView } from 'react-native-safe-area-context';
import { NativeHeader } from '@/components/navigation/nativeHeader';
import { useSideEdges } from '@/components/navigation/tabRoot/tabRootHeader';
import { List } from '@/components/ui/list';
import { FILLED } from '@/components/ui/list/filled';
import { PullToRefresh } from '@/components/ui/pullToRefresh';
import { type QueryScreenState, resolveQueryScreenState } from '@/components/ui/queryState';
import { TestIDs } from '@/components/ui/testIds';
import { useReadableGutter } from '@/components/ui/useReadableGutter';
import { toTimelineSession } from '@/data/coaching/sessionFormat';
import { useSessionHistory } from '@/data/coaching/useSessionHistory';
import { toBcp47, useTranslation } from '@/localization';
import { useNetworkState } from '@/utils/react/useNetworkState';
import { OlderPageFailure, PagedListMessage } from '../pagedList';
import { rateSessionHref } from './rateSessionHref';
import { SessionPlaceholders, SessionRow } from './sessionTimeline';

const ids = TestIDs.coaching.sessionHistory;

/** All sessions that the student has had, on a line of time. */
export function SessionHistoryScreen() {
  const { t } = useTranslation();
  const router = useRouter();
  const gutter = useReadableGutter(16);
  const { isOnline } = useNetworkState();
  const { sessions, dataUpdatedAt, loadMore, refresh, ...history } = useSessionHistory();
  const { hasMore, isLoadingMore, hasOlderError } = history;
  const localeTag = toBcp47(t.locale);
  const rows = useMemo(
    () => sessions.map((session) => toTimelineSession(session, localeTag, dataUpdatedAt)),
    [sessions, localeTag, dataUpdatedAt],
  );
  const state = resolveQueryScreenState({ ...history, isOnline, isEmpty: rows.length === 0 });

  const rate = useCallback((id: string) => router.push(rateSessionHref(id)), [router]);

  // One page for each length of the list: one that brings nothing new must not lead to the next.
  const askedAt = useRef<number>(undefined);
  const askForMore = () => {
    if (!hasMore || isLoadingMore || askedAt.current === rows.length) return;
    askedAt.current = rows.length;
    loadMore();
  };

  const [isRefreshing, setIsRefreshing] = useState(false);
  const pull = async () => {
    // It may have cut short the read of the next page.
    askedAt.current = undefined;
    setIsRefreshing(true);
    await refresh();
    setIsRefreshing(false);
  };

  return (
    <SafeAreaView edges={useSideEdges()} className="bg-background flex-1">
      <NativeHeader variant="titleLeft" title={t('v3.coaching.sessionHistory.title')} back />
      <List
        className="flex-1"
        testID={ids.screen}
        role="list"
        aria-busy={state === 'loading'}
        recycleItems
        data={rows}
        extraData={isLoadingMore}
        keyExtractor={({ id }) => id}
        estimatedItemSize={320}
        renderItem={({ item, index }) => (
          <SessionRow
            session={item}
            isFirst={index === 0}
            isLast={index === rows.length - 1 && !isLoadingMore}
            onRate={rate}
            rateTestID={ids.evaluate(item.id)}
          />
        )}
        ListEmptyComponent={<NoSessions state={state} onRetry={history.retry} />}
        ListFooterComponent={
          <HistoryFooter
            isLoading={isLoadingMore}
            onRetry={hasOlderError ? history.retryOlder : undefined}
          />
        }
        onEndReached={askForMore}
        onEndReachedThreshold={0.5}
        refreshControl={
          state === 'default' ? (
            <PullToRefresh refreshing={isRefreshing} onRefresh={() => void pull()} />
          ) : undefined
        }
        contentContainerStyle={{
          ...(rows.length === 0 && FILLED),
          paddingHorizontal: gutter,
          paddingTop: 16,
          paddingBottom: 24,
        }}
      />
    </SafeAreaView>
  );
}

function NoSessions({ state, onRetry }: { state: QueryScreenState; onRetry: () => void }) {
  if (state === 'loading') return <SessionPlaceholders />;
  return (
    <PagedListMessage
      list="sessionHistory"
      hasFailed={state === 'error' || state === 'offline'}
      onRetry={onRetry}
      retryTestID={ids.retry}
    />
  );
}

function HistoryFooter({ isLoading, onRetry }: { isLoading: boolean; onRetry?: () => void }) {
  if (isLoading) return <SessionPlaceholders isContinued />;
  if (!onRetry) return null;
  return <OlderPageFailure list="sessionHistory" onRetry={onRetry} retryTestID={ids.olderRetry} />;
}
