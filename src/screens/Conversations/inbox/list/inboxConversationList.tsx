import { useQueryClient } from '@tanstack/react-query';
import { type ReactElement, useRef, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { useLargeTitleRestingTop } from '@/components/navigation/useLargeTitleRestingTop';
import type { ListRef } from '@/components/ui/list';
import type { ConversationScope } from '@/data/conversations/conversationKeys';
import type { ConversationCategory } from '@/data/conversations/conversationRecord';
import { restoreThread } from '@/data/conversations/thread/restoreThread';
import { refreshConversationFolders } from '@/data/conversations/useConversationFolders';
import { useTranslation } from '@/localization';
import { useSyncedRef } from '@/utils/react/useSyncedRef';
import { useConversationActions } from '../../menu/useConversationActions';
import { useRowMenuActions } from '../../menu/useRowMenuActions';
import { ConversationActionOverlay } from '../overlay/conversationActionOverlay';
import type { RowFrame } from '../rows/conversationItem';
import { SkeletonRows } from '../rows/conversationItemSkeleton';
import type { InboxConversationItem } from '../rows/conversationRowModel';
import { ConversationList, isAwayFromTop } from './conversationList';
import { EMPTY_TABS, type EmptyCopy, EmptyView, ErrorView, NothingFoundMessage } from './stateBody';
import { type ListNarrowing, useConversationsOnScreen } from './useConversationsOnScreen';
import { useScrollToTopOnChange } from './useScrollToTopOnChange';

const NOT_NARROWED: ListNarrowing = {};

type OpenMenu = {
  id: string;
  frame: RowFrame;
  /** The list holds its rows where they are, whatever comes in above them. */
  isHeld: boolean;
  place: ReturnType<typeof placeOf>;
  windowWidth: number;
};

/** Stays the same while a row stands still on the screen. */
function placeOf({ id, isHeld }: Pick<OpenMenu, 'id' | 'isHeld'>, items: InboxConversationItem[]) {
  const index = items.findIndex((item) => item.id === id);
  return isHeld ? items[index - 1]?.id : index;
}

interface InboxConversationListProps {
  category: ConversationCategory;
  scope?: ConversationScope;
  filters?: ListNarrowing;
  onClearFilters?: () => void;
  /** What the list says when it is empty, in place of the inbox's own words. */
  emptyCopy?: EmptyCopy;
  /** The conversation that is open beside the list. */
  selectedId?: string;
  onItemPress: (id: string) => void;
  /** The conversation has been deleted, or is leaving this list for another. */
  onConversationDeleted?: (id: string) => void;
  /** Stands above the list. */
  header?: ReactElement;
  /** Scrolls with the rows. */
  listHeader?: ReactElement;
  contentBottomInset?: number;
  /** Each new number takes the list to its top. */
  scrollToTopSignal?: number;
}

/** A list of the student's conversations, with all that can be done in it. */
export function InboxConversationList({
  category,
  scope = 'inbox',
  filters = NOT_NARROWED,
  onClearFilters,
  emptyCopy = EMPTY_TABS[category],
  selectedId,
  onItemPress,
  onConversationDeleted,
  header,
  listHeader,
  contentBottomInset,
  scrollToTopSignal = 0,
}: InboxConversationListProps) {
  const { t } = useTranslation();
  const queryClient = useQueryClient();
  const list = useRef<ListRef>(null);
  const { items, state, retry, refresh, isRefreshing, loadMore, isLoadingMore } =
    useConversationsOnScreen(scope, category, filters);
  const top = useLargeTitleRestingTop();
  useScrollToTopOnChange(list, JSON.stringify([scope, category, filters, scrollToTopSignal]), top);

  // Read when something is pressed, so that the rows' handlers outlast a change of the list.
  const itemsRef = useSyncedRef(items);
  const find = (id: string) => itemsRef.current.find((item) => item.id === id);
  const { handlers, folders, dialogs } = useConversationActions({
    lookup: find,
    onDeleted: onConversationDeleted,
    onMoved: onConversationDeleted,
  });
  const getRowActions = useRowMenuActions(t, scope, handlers, folders);

  // A menu goes when its row leaves the place beside it.
  const { width: windowWidth } = useWindowDimensions();
  const [menu, setMenu] = useState<OpenMenu>();
  const isInPlace = menu && menu.windowWidth === windowWidth && placeOf(menu, items) === menu.place;
  const item = isInPlace ? items.find(({ id }) => id === menu.id) : undefined;
  const active = menu && item ? { item, frame: menu.frame } : null;
  if (menu && !active) setMenu(undefined);
  const closeMenu = () => setMenu(undefined);
  const openMenu = (id: string, frame: RowFrame) => {
    const pressed = find(id);
    if (!pressed || getRowActions(pressed).length === 0) return;
    refreshConversationFolders(queryClient);
    const isHeld = isAwayFromTop(list.current?.getState().scroll ?? top, top);
    const place = placeOf({ id, isHeld }, itemsRef.current);
    setMenu({ id, frame, isHeld, place, windowWidth });
  };

  const open = (id: string) => {
    restoreThread(queryClient, id);
    onItemPress(id);
  };

  const { datePreset, tags = [], agent } = filters;
  const isFilterSet = Boolean(datePreset || agent) || tags.length > 0;
  const isTagged = category === 'qa';
  const messages = {
    loading: (
      <SkeletonRows count={8} isTagged={isTagged} aria-busy aria-label={t('v3.common.loading')} />
    ),
    offline: <ErrorView isOffline onRetry={retry} />,
    error: <ErrorView isOffline={false} onRetry={retry} />,
    empty: isFilterSet ? (
      <NothingFoundMessage onClearFilters={onClearFilters} />
    ) : (
      <EmptyView {...emptyCopy} />
    ),
    default: undefined,
  };

  return (
    <View className="flex-1">
      {header}
      <ConversationList
        ref={list}
        items={items}
        message={messages[state]}
        isTagged={isTagged}
        selectedId={selectedId}
        getRowActions={getRowActions}
        onItemPress={open}
        onOpenMenu={openMenu}
        onUserScroll={closeMenu}
        onLoadMore={loadMore}
        isLoadingMore={isLoadingMore}
        isRefreshing={isRefreshing}
        onRefresh={refresh}
        listHeader={listHeader}
        contentBottomInset={contentBottomInset}
        top={top}
      />
      <ConversationActionOverlay
        active={active}
        actions={active ? getRowActions(active.item) : []}
        onDismiss={closeMenu}
      />
      {dialogs}
    </View>
  );
}
