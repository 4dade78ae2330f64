import type { ReactElement } from 'react';
import type { ScrollViewProps } from 'react-native';
import { useSheetInsetCompensation } from '@/components/navigation/tabRoot/focusHold';
import { ItemSeparator } from '@/components/ui/item';
import { List } from '@/components/ui/list';
import { FILLED } from '@/components/ui/list/filled';
import type { QueryScreenState } from '@/components/ui/queryState';
import { useReadableGutter } from '@/components/ui/useReadableGutter';
import type { VyoMessageProps } from '@/components/ui/vyo';
import { LessonItem } from '../cards/lessonItem';
import type { LessonCardData } from '../model/lessonCards';
import { LessonListFace, type LessonListTexts } from './lessonListFace';
import { LoadMoreFooter } from './loadMoreFooter';
import { useEndReached } from './useEndReached';
import type { MorePages } from './usePagedLessons';

/** The space that a row leaves around its content. */
const ROW_INSET = 8;

interface LessonListTestIDs {
  list: string;
  row: (lessonId: string) => string;
  skeleton: string;
  retry: string;
  loadMoreRetry?: string;
}

interface LessonListProps
  extends Pick<ScrollViewProps, 'keyboardDismissMode' | 'keyboardShouldPersistTaps'> {
  state: QueryScreenState;
  items: readonly LessonCardData[];
  texts: LessonListTexts;
  onOpen: (lesson: LessonCardData) => void;
  onRetry: () => void;
  more?: MorePages;
  /** Stands above the rows, and above whatever is there in their place. */
  header?: ReactElement;
  testIDs: LessonListTestIDs;
  messageSize?: VyoMessageProps['size'];
}

const Line = () => <ItemSeparator className="mx-2 my-1 w-auto" />;

const NO_MORE: MorePages = {
  hasMore: false,
  isLoadingMore: false,
  hasLoadMoreError: false,
  onLoadMore: () => {},
};

/** Lessons below each other, or what there is to say in their place. */
export function LessonList({
  state,
  items,
  texts,
  onOpen,
  onRetry,
  more = NO_MORE,
  header,
  testIDs,
  messageSize,
  ...props
}: LessonListProps) {
  const gutter = useReadableGutter(16) - ROW_INSET;
  const contentInset = useSheetInsetCompensation();
  const rows = state === 'default' ? items : [];
  const { hasMore, isLoadingMore, hasLoadMoreError, onLoadMore } = more;
  const onEndReached = useEndReached({
    rowCount: rows.length,
    isReady: state === 'default' && hasMore && !isLoadingMore && !hasLoadMoreError,
    onLoadMore,
  });
  return (
    <List
      className="flex-1"
      testID={testIDs.list}
      aria-busy={state === 'loading'}
      data={rows}
      keyExtractor={({ id }) => id}
      recycleItems={false}
      estimatedItemSize={96}
      renderItem={({ item }) => (
        <LessonItem data={item} onPress={onOpen} testID={testIDs.row(item.id)} />
      )}
      ItemSeparatorComponent={Line}
      ListHeaderComponent={header}
      ListEmptyComponent={
        <LessonListFace
          state={state}
          texts={texts}
          onRetry={onRetry}
          testIDs={testIDs}
          size={messageSize}
        />
      }
      ListFooterComponent={
        state === 'default' && (hasMore || hasLoadMoreError) ? (
          <LoadMoreFooter
            isLoading={isLoadingMore}
            onRetry={hasLoadMoreError ? onLoadMore : undefined}
            testID={testIDs.loadMoreRetry}
          />
        ) : null
      }
      onEndReached={onEndReached}
      onEndReachedThreshold={0.2}
      contentInset={contentInset}
      contentInsetAdjustmentBehavior="automatic"
      contentContainerStyle={{
        ...(rows.length === 0 && FILLED),
        paddingTop: 8,
        paddingBottom: 16,
        paddingHorizontal: gutter,
      }}
      {...props}
    />
  );
}
