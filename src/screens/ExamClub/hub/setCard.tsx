import FileStack from 'lucide-react-native/icons/file-stack';
import { useTranslation } from '@/localization';
import type { HubCardState } from '../hubState';
import { ClubCard, type PlacedCardProps } from './clubCard';
import { type SetRow, setCardCaption } from './clubModel';
import { useOpenSetList } from './openSetList';
import { SetRowItem, SetRowSkeleton } from './setRow';

interface SetCardProps extends PlacedCardProps {
  title: string;
  state: HubCardState;
  rows: readonly SetRow[];
  skeletonCount?: number;
  onRetry: () => void;
  testIDs: { root: string; retry: string; set: (id: string) => string };
}

/** Sets of mock tests; a press on one opens its list. */
export function SetCard({ state, rows, skeletonCount = 1, testIDs, ...card }: SetCardProps) {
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
        <SetRowItem row={row} onPress={openSetList} testID={testIDs.set(row.id)} />
      )}
      texts="setCard"
      emptyIcon={FileStack}
      skeleton={<SetRowSkeleton />}
      skeletonCount={skeletonCount}
      retryTestID={testIDs.retry}
      testID={testIDs.root}
    />
  );
}
