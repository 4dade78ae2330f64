import {
  foldInFlightRetry,
  type QueryScreenState,
  resolveQueryScreenState,
} from '@/components/ui/queryState';
import type { LessonPages } from '@/data/liveCourses/useLessonPages';
import { useNetworkState } from '@/utils/react/useNetworkState';
import type { LessonCardData } from '../model/lessonCards';
import { useLessonRows } from './lessonRows';

/** A further page, where there is or may be one. */
export interface MorePages {
  hasMore: boolean;
  isLoadingMore: boolean;
  hasLoadMoreError: boolean;
  onLoadMore: () => void;
}

interface PagedLessons extends MorePages {
  state: QueryScreenState;
  items: LessonCardData[];
  onRetry: () => void;
}

/** A list of lessons that grows page by page, as it is shown. */
export function usePagedLessons(read: LessonPages): PagedLessons {
  const { isOnline } = useNetworkState();
  const items = useLessonRows(read.pages);
  const { retrying, isError } = foldInFlightRetry({ ...read, isOnline });
  const state = resolveQueryScreenState({
    isPending: read.isPending || retrying,
    isPaused: read.isPaused,
    isError,
    isOnline,
    hasData: read.pages !== undefined,
    isEmpty: items.length === 0,
  });
  const { hasMore, isLoadingMore, hasLoadMoreError, onLoadMore, onRetry } = read;
  return { state, items, hasMore, isLoadingMore, hasLoadMoreError, onLoadMore, onRetry };
}
