import { type ReactElement, type Ref, useState } from 'react';
import { View } from 'react-native';
import { List, type ListRef } from '@/components/ui/list';
import { FILLED } from '@/components/ui/list/filled';
import { PullToRefresh } from '@/components/ui/pullToRefresh';
import { TestIDs } from '@/components/ui/testIds';
import { useTranslation } from '@/localization';
import type { GetRowActions } from '../../menu/useRowMenuActions';
import type { RowFrame } from '../rows/conversationItem';
import { SkeletonRows } from '../rows/conversationItemSkeleton';
import type { InboxConversationItem } from '../rows/conversationRowModel';
import { ListedConversation } from './listedConversation';
import { RowInMotion } from './rowInMotion';
import { useRowMotion } from './useRowMotion';

const DRAW_DISTANCE = 500;
const INSET = 8;
const TOP_THRESHOLD = 8;

/** Whether the student looks at older conversations, in a list that rests at `top`. */
export const isAwayFromTop = (offset: number, top: number) => offset - top > TOP_THRESHOLD;

const NO_ITEMS: InboxConversationItem[] = [];

interface ConversationListProps {
  ref?: Ref<ListRef>;
  items: InboxConversationItem[];
  /** Stands in place of the rows: that they are on their way, or why there are none. */
  message?: ReactElement;
  /** The rows to come have photos and tags. */
  isTagged: boolean;
  selectedId?: string;
  getRowActions: GetRowActions;
  onItemPress: (id: string) => void;
  onOpenMenu: (id: string, frame: RowFrame) => void;
  onUserScroll: () => void;
  /** Absent when there are no older conversations. */
  onLoadMore?: () => void;
  isLoadingMore: boolean;
  isRefreshing: boolean;
  onRefresh: () => void;
  /** Scrolls with the rows. */
  listHeader?: ReactElement;
  contentBottomInset?: number;
  /** Where the list rests at its top. */
  top: number;
}

/** The scrolling list of conversations behind every surface of the inbox. */
export function ConversationList({
  ref,
  items,
  message,
  isTagged,
  selectedId,
  getRowActions,
  onItemPress,
  onOpenMenu,
  onUserScroll,
  onLoadMore,
  isLoadingMore,
  isRefreshing,
  onRefresh,
  listHeader,
  contentBottomInset = 0,
  top,
}: ConversationListProps) {
  const { t } = useTranslation();
  const [isHeld, setIsHeld] = useState(false);
  const { rows, motion } = useRowMotion(items);

  return (
    <List
      ref={ref}
      className="flex-1"
      testID={TestIDs.inbox.conversationList}
      accessibilityLabel={t('v3.tabs.inbox')}
      recycleItems
      slidesRows
      data={message ? NO_ITEMS : rows}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => (
        <RowInMotion phase={item.id === motion?.item.id ? motion.phase : undefined}>
          <ListedConversation
            item={item}
            isSelected={item.id === selectedId}
            getRowActions={getRowActions}
            onPress={onItemPress}
            onOpenMenu={onOpenMenu}
          />
        </RowInMotion>
      )}
      ItemSeparatorComponent={RowSeparator}
      ListHeaderComponent={listHeader}
      ListEmptyComponent={message}
      ListFooterComponent={
        isLoadingMore ? <SkeletonRows count={3} isTagged={isTagged} isPulsing={false} /> : null
      }
      drawDistance={DRAW_DISTANCE}
      onEndReached={onLoadMore}
      onEndReachedThreshold={0.3}
      // At the top a conversation that comes in above is seen at once; further down nothing moves.
      maintainVisibleContentPosition={{ data: isHeld, size: true }}
      onScroll={({ nativeEvent }) => setIsHeld(isAwayFromTop(nativeEvent.contentOffset.y, top))}
      onScrollBeginDrag={onUserScroll}
      contentInsetAdjustmentBehavior="automatic"
      scrollToOverflowEnabled
      refreshControl={<PullToRefresh refreshing={isRefreshing} onRefresh={onRefresh} />}
      contentContainerStyle={{
        ...(message && FILLED),
        paddingHorizontal: INSET,
        paddingTop: INSET,
        paddingBottom: INSET + contentBottomInset,
      }}
    />
  );
}

const RowSeparator = () => <View className="h-1" />;
