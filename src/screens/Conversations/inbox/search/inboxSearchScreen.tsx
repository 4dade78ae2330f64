import { Redirect, Stack, useLocalSearchParams, useRouter } from 'expo-router';
import { use } from 'react';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useNativeHeaderOptions } from '@/components/navigation/nativeHeader';
import { tabHref } from '@/components/navigation/tabAddress';
import { useSideEdges } from '@/components/navigation/tabRoot/tabRootHeader';
import { List } from '@/components/ui/list';
import { FILLED } from '@/components/ui/list/filled';
import { TestIDs } from '@/components/ui/testIds';
import type { ConversationCategory } from '@/data/conversations/conversationRecord';
import { useRecentSearchesStore } from '@/data/conversations/recentSearchesStore';
import { useTranslation } from '@/localization';
import { isAndroid } from '@/platform/platformFacts';
import { useSyncedRef } from '@/utils/react/useSyncedRef';
import { EMPTY_TABS, EmptyView, StateBody } from '../list/stateBody';
import { ConversationItem } from '../rows/conversationItem';
import { SkeletonRows } from '../rows/conversationItemSkeleton';
import type { InboxConversationItem } from '../rows/conversationRowModel';
import { spokenRow } from '../rows/spokenRow';
import { InboxPanelContext } from '../split/inboxPanel';
import { RecentSearches } from './recentSearches';
import { useConversationSearch } from './useConversationSearch';
import { useInboxSearchField } from './useInboxSearchField';

const testIDs = TestIDs.inbox.search;
const NO_ITEMS: InboxConversationItem[] = [];

/** Searches one tab of the inbox. A list that stands beside a conversation has no search. */
export const InboxSearchScreen = () =>
  use(InboxPanelContext) ? <Redirect href={tabHref('/inbox')} /> : <PhoneInboxSearchScreen />;

function PhoneInboxSearchScreen() {
  const { t } = useTranslation();
  const { tab } = useLocalSearchParams<{ tab?: string }>();
  const category = tab === 'other' ? 'other' : 'qa';
  const remember = useRecentSearchesStore((state) => state.remember);
  const field = useInboxSearchField(t('v3.inbox.search.placeholder'), remember);
  // Read when a result is pressed, so that typing leaves the rows alone.
  const textRef = useSyncedRef(field.text);
  const header = useNativeHeaderOptions({
    title: t('v3.tabs.inbox'),
    align: 'left',
    search: field.search,
  });
  return (
    <SafeAreaView testID={testIDs.root} edges={useSideEdges()} className="bg-background flex-1">
      <Stack.Screen
        options={{ ...header, headerShown: true, headerBackButtonDisplayMode: 'minimal' }}
      />
      {field.query ? (
        <Results category={category} query={field.query} onOpen={() => remember(textRef.current)} />
      ) : (
        <RecentSearches onPick={field.pick} />
      )}
    </SafeAreaView>
  );
}

interface ResultsProps {
  category: ConversationCategory;
  query: string;
  onOpen: () => void;
}

function Results({ category, query, onOpen }: ResultsProps) {
  const { t } = useTranslation();
  const router = useRouter();
  const search = useConversationSearch(category, query);

  const message = () => {
    if (search.isLoading) return <SkeletonRows count={6} isTagged={category === 'qa'} aria-busy />;
    if (search.hasFailed) {
      return (
        <StateBody
          mood="puzzled"
          titleKey="v3.inbox.searchError.title"
          descriptionKey="v3.inbox.searchError.description"
          button={{
            labelKey: 'v3.inbox.searchError.submit',
            testID: testIDs.retry,
            onPress: search.retry,
          }}
        />
      );
    }
    if (search.isTabEmpty) return <EmptyView {...EMPTY_TABS[category]} />;
    return (
      <StateBody
        mood="puzzled"
        titleKey="v3.inbox.searchEmpty.title"
        descriptionKey="v3.inbox.searchEmpty.description"
        query={query}
      />
    );
  };

  const rows = search.isLoading || search.hasFailed ? NO_ITEMS : search.items;
  return (
    <List
      testID={testIDs.list}
      contentInsetAdjustmentBehavior="automatic"
      className="flex-1"
      recycleItems={false}
      data={rows}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => (
        <ConversationItem
          item={item}
          spokenLabel={spokenRow(item, t)}
          testID={testIDs.resultItem(item.id)}
          onPress={(id) => {
            onOpen();
            router.push({ pathname: '/conversation/[id]', params: { id } });
          }}
        />
      )}
      ListEmptyComponent={message()}
      onEndReached={search.loadMore}
      onEndReachedThreshold={0.5}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      // An iPhone's keyboard lies over the lower half of the list.
      contentContainerStyle={{ ...(isAndroid && rows.length === 0 && FILLED), padding: 8 }}
    />
  );
}
