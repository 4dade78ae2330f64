import { type ReactElement, useRef, useState } from 'react';
import { List } from '@/components/ui/list';
import { FILLED } from '@/components/ui/list/filled';
import { PullToRefresh } from '@/components/ui/pullToRefresh';
import type { QueryScreenState } from '@/components/ui/queryState';
import { TestIDs } from '@/components/ui/testIds';
import { useReadableGutter } from '@/components/ui/useReadableGutter';
import type { TimelineSession } from '@/data/coaching/sessionFormat';
import { PagedListMessage } from '../pagedList';
import { SessionPlaceholders, SessionRow } from './sessionTimeline';

const ids = TestIDs.coaching.sessionHistory;

interface SessionHistoryTimelineProps {
  sessions: readonly TimelineSession[];
  state: QueryScreenState;
  hasMore: boolean;
  loadingMore: boolean;
  onLoadMore: () => void;
  onRefresh: () => Promise<unknown>;
  onRetry: () => void;
  onEvaluate: (id: string) => void;
  /** Stands below the last session. */
  ListFooterSlot?: ReactElement;
}

/** Sessions on a line of time, newest first. */
export function SessionHistoryTimeline({
  sessions,
  state,
  hasMore,
  loadingMore,
  onLoadMore,
  onRefresh,
  onRetry,
  onEvaluate,
  ListFooterSlot,
}: SessionHistoryTimelineProps) {
  const gutter = useReadableGutter(16);

  // One page for each length of the list: one that brings nothing new must not lead to the next.
  const askedAt = useRef<number>(undefined);
  const askForMore = () => {
    if (!hasMore || loadingMore || askedAt.current === sessions.length) return;
    askedAt.current = sessions.length;
    onLoadMore();
  };

  const [isRefreshing, setIsRefreshing] = useState(false);
  const pull = async () => {
    // It may have cut short the read of the next page.
    askedAt.current = undefined;
    setIsRefreshing(true);
    await onRefresh();
    setIsRefreshing(false);
  };

  const message =
    state === 'loading' ? (
      <SessionPlaceholders />
    ) : (
      <PagedListMessage
        list="sessionHistory"
        hasFailed={state === 'error' || state === 'offline'}
        onRetry={onRetry}
        retryTestID={ids.retry}
      />
    );

  return (
    <List
      className="flex-1"
      testID={ids.screen}
      role="list"
      aria-busy={state === 'loading'}
      recycleItems
      data={sessions}
      keyExtractor={({ id }) => id}
      estimatedItemSize={320}
      renderItem={({ item, index }) => (
        <SessionRow
          session={item}
          isFirst={index === 0}
          isLast={index === sessions.length - 1 && !loadingMore}
          onRate={onEvaluate}
          rateTestID={ids.evaluate(item.id)}
        />
      )}
      ListEmptyComponent={message}
      ListFooterComponent={loadingMore ? <SessionPlaceholders isContinued /> : ListFooterSlot}
      onEndReached={askForMore}
      onEndReachedThreshold={0.5}
      refreshControl={
        state === 'default' ? (
          <PullToRefresh refreshing={isRefreshing} onRefresh={() => void pull()} />
        ) : undefined
      }
      contentContainerStyle={{
        ...(sessions.length === 0 && FILLED),
        paddingHorizontal: gutter,
        paddingTop: 16,
        paddingBottom: 24,
      }}
    />
  );
}
