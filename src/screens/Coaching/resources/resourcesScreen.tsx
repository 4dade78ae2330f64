import { useRouter } from 'expo-router';
import { useCallback } from 'react';
import { SafeAreaView } from 'react-native-safe-area-context';
import { NativeHeader } from '@/components/navigation/nativeHeader';
import { tabHref } from '@/components/navigation/tabAddress';
import { useSideEdges } from '@/components/navigation/tabRoot/tabRootHeader';
import { List } from '@/components/ui/list';
import { FILLED } from '@/components/ui/list/filled';
import { PullToRefresh } from '@/components/ui/pullToRefresh';
import { resolveQueryScreenState } from '@/components/ui/queryState';
import { TestIDs } from '@/components/ui/testIds';
import { useReadableGutter } from '@/components/ui/useReadableGutter';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import { VyoMessage } from '@/components/ui/vyo';
import { useResourceShelf } from '@/data/coaching/resources/useResourceShelf';
import { useTranslation } from '@/localization';
import { useNetworkState } from '@/utils/react/useNetworkState';
import { ResourceItem } from './resourceItem';
import {
  LoadingResources,
  ResourceFailure,
  ResourceSeparator,
  ResourcesFooter,
} from './resourceList';

const ids = TestIDs.coaching.resourceList;

/** The student's shelf: the books and question banks from which they study. */
export function ResourcesScreen() {
  const { t } = useTranslation();
  const router = useRouter();
  const gutter = useReadableGutter(16);
  const { isOnline } = useNetworkState();
  const shelf = useResourceShelf();
  const { resources, refresh } = shelf;
  const state = resolveQueryScreenState({
    ...shelf,
    isOnline,
    isEmpty: resources.length === 0,
    keepDataOnError: true,
  });
  const open = useCallback(
    (id: number) => router.push(tabHref({ pathname: '/coaching/resource/[id]', params: { id } })),
    [router],
  );
  const search = () => router.push('/coaching/resource-search');

  const message = () => {
    if (state === 'loading') return <LoadingResources />;
    if (state === 'empty') return <EmptyShelf onAdd={search} />;
    return (
      <ResourceFailure
        list="resources"
        isOffline={state === 'offline'}
        onRetry={() => void refresh()}
        retryTestID={ids.retry}
        offlineTestID={ids.offlineSurface}
      />
    );
  };

  return (
    <SafeAreaView edges={useSideEdges()} className="bg-background flex-1">
      <NativeHeader
        variant="titleLeft"
        title={t('v3.coaching.resources.title')}
        back
        trailing={{
          type: 'symbol',
          icon: { sf: 'plus', md: 'add' },
          a11yLabel: t('v3.coaching.resources.a11y.addResource'),
          testID: ids.add,
          onPress: search,
        }}
      />
      <List
        className="flex-1"
        testID={ids.screen}
        role="list"
        accessibilityLabel={t('v3.coaching.resources.title')}
        recycleItems
        data={resources}
        keyExtractor={({ id }) => String(id)}
        estimatedItemSize={74}
        renderItem={({ item }) => (
          <ResourceItem resource={item} onPress={open} testID={ids.resource(item.id)} />
        )}
        ItemSeparatorComponent={ResourceSeparator}
        ListEmptyComponent={message()}
        ListFooterComponent={
          <ResourcesFooter
            isLoadingMore={shelf.isLoadingMore}
            hasOlderError={shelf.hasOlderError}
            onRetry={shelf.retryOlder}
            retryTestID={ids.nextPageRetry}
          />
        }
        onEndReached={shelf.loadMore}
        onEndReachedThreshold={0.4}
        refreshControl={
          <PullToRefresh refreshing={shelf.isRefreshing} onRefresh={() => void refresh()} />
        }
        contentContainerStyle={{
          ...(resources.length === 0 && FILLED),
          paddingHorizontal: gutter,
          paddingTop: 16,
          paddingBottom: 24,
        }}
      />
    </SafeAreaView>
  );
}

function EmptyShelf({ onAdd }: { onAdd: () => void }) {
  const { t } = useTranslation();
  return (
    <VyoMessage
      mood="greeting"
      title={t('v3.coaching.resources.empty.title')}
      description={t('v3.coaching.resources.empty.description')}
    >
      <Button testID={ids.addResource} onPress={onAdd}>
        <Text>{t('v3.coaching.resources.empty.action')}</Text>
      </Button>
    </VyoMessage>
  );
}
