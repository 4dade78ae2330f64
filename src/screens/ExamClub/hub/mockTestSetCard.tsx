import FileStack from 'lucide-react-native/icons/file-stack';
import { useTranslation } from '@/localization';
import type { HubCardState } from '../hubState';
import { ClubCard, type PlacedCardProps } from './clubCard';
import { type SetRow, setCardCaption } from './clubModel';
import { MockTestSetItem, MockTestSetItemSkeleton } from './mockTestSetItem';
import { useOpenSetList } from './openSetList';

interface MockTestSetCardProps extends PlacedCardProps {
  title: string;
  state: HubCardState;
  rows: readonly SetRow[];
  skeletonCount?: number;
  onRetry: () => void;
  testIDs: { root: string; retry: string; set: (id: string) => string };
}

/** Sets of mock tests; a press on one opens its list. */
export function MockTestSetCard({
  state,
  rows,
  skeletonCount = 1,
  testIDs,
  ...card
}: MockTestSetCardProps) {
  const { t } = useTranslation();
  const openSetList = useOpenSetList();
  return (
    <ClubCard
      {...card}
      state={state}
      caption={state === 'default' ? setCardCaption(t, rows) : undefined}
      rows={rows}
      keyOf={({ id }) => id}
      renderRow={(row) => (
        <MockTestSetItem data={row} onPress={openSetList} testID={testIDs.set(row.id)} />
      )}
      texts="setCard"
      emptyIcon={FileStack}
      skeleton={<MockTestSetItemSkeleton />}
      skeletonCount={skeletonCount}
      retryTestID={testIDs.retry}
      testID={testIDs.root}
    />
  );
}
