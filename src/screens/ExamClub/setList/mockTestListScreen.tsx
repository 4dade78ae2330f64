import { useRef, useState } from 'react';
import { View } from 'react-native';
import { SafeAreaView, useSafeAreaInsets } from 'react-native-safe-area-context';
import { useUniwind } from 'uniwind';
import { NativeHeader } from '@/components/navigation/nativeHeader';
import { useSheetInsetCompensation } from '@/components/navigation/tabRoot/focusHold';
import { useSideEdges } from '@/components/navigation/tabRoot/tabRootHeader';
import {
  scrollToRestingTop,
  useLargeTitleRestingTop,
} from '@/components/navigation/useLargeTitleRestingTop';
import { ItemSeparator } from '@/components/ui/item';
import { List, type ListRef } from '@/components/ui/list';
import { PullToRefresh } from '@/components/ui/pullToRefresh';
import { PathSegmentedControl } from '@/components/ui/segmentedControl';
import { TestIDs } from '@/components/ui/testIds';
import { useTranslation } from '@/localization';
import { useMockTestRowPress } from '../entry/useMockTestRowPress';
import { ListFace } from '../listFace';
import { MockTestItem, MockTestItemSkeleton } from '../mockTestItem';
import type { SetListData } from './useMockTestSetList';

const testIDs = TestIDs.mockTestClub.setList;

const RowSeparator = () => <ItemSeparator />;

function MockTestList({ rows, retry, isRetrying }: Omit<SetListData, 'title' | 'state'>) {
  const { theme } = useUniwind();
  const { bottom } = useSafeAreaInsets();
  const contentInset = useSheetInsetCompensation();
  const restingTop = useLargeTitleRestingTop(contentInset.top);
  const list = useRef<ListRef>(null);
  const press = useMockTestRowPress(rows);

  const { segments } = rows;
  const [pickedId, setPickedId] = useState<string>();
  const picked = segments.findIndex(({ id }) => id === pickedId);
  const shown = Math.max(0, picked);
  const pick = (index: number) => {
    if (index === shown || !segments[index]) return;
    setPickedId(segments[index].id);
    scrollToRestingTop(list.current, restingTop);
  };

  return (
    <List
      ref={list}
      testID={testIDs.root}
      data={segments[shown]?.items ?? []}
      keyExtractor={({ id }) => id}
      recycleItems={false}
      estimatedItemSize={112}
      contentInsetAdjustmentBehavior="automatic"
      scrollToOverflowEnabled
      contentInset={contentInset}
      contentContainerStyle={{ padding: 16, paddingBottom: bottom + 16 }}
      refreshControl={<PullToRefresh refreshing={isRetrying} onRefresh={retry} />}
      ListHeaderComponent={
        segments.length > 1 ? (
          <View testID={testIDs.segmentControl} className="pb-4">
            <PathSegmentedControl
              values={segments.map(({ label }) => label)}
              selectedIndex={shown}
              onChange={({ nativeEvent }) => pick(nativeEvent.selectedSegmentIndex)}
              appearance={theme === 'dark' ? 'dark' : 'light'}
            />
          </View>
        ) : null
      }
      ItemSeparatorComponent={RowSeparator}
      renderItem={({ item }) => (
        <MockTestItem data={item} onPress={press} testID={testIDs.item(item.id)} />
      )}
    />
  );
}

/** The mock tests of a set or a group; those of several subjects stand in segments. */
export function MockTestListScreen({ title, state, ...list }: SetListData) {
  const { t } = useTranslation();
  return (
    <SafeAreaView edges={useSideEdges()} className="bg-background flex-1">
      <NativeHeader
        variant="largeTitle"
        surface="auto"
        title={title || t('v3.mockTestClub.title')}
        back
      />
      {state === 'default' ? (
        <MockTestList {...list} />
      ) : (
        <ListFace
          state={state}
          texts="setList"
          skeleton={<MockTestItemSkeleton />}
          onRetry={list.retry}
          testIDs={testIDs}
        />
      )}
    </SafeAreaView>
  );
}
