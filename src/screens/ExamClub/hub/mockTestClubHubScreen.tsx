import { useNavigation } from 'expo-router';
import {
  type PaneSelection,
  TwoPage,
  TwoPagePane,
  useOnFold,
  usePaneSelected,
  usePaneSelectionStore,
  useTwoPageSplit,
} from '@/components/navigation/twoPage';
import { MockTestSetListBody } from '../setList/mockTestSetListBody';
import { parseSetListId } from '../setListId';
import { HubPage } from './hubPage';
import { pushSetList, SetListPaneContext, type SetRowRef } from './openSetList';

function SetListPane({ selection }: { selection: PaneSelection<SetRowRef> }) {
  const row = usePaneSelected(selection);
  if (!row) return null;
  return (
    <TwoPagePane itemKey={row.id}>
      <MockTestSetListBody source={parseSetListId(row.id)} title={row.title} />
    </TwoPagePane>
  );
}

/** The exam club. On an unfolded phone, the list that was chosen stands beside the hub. */
export function MockTestClubHubScreen() {
  const navigation = useNavigation();
  const isSplit = useTwoPageSplit();
  const selection = usePaneSelectionStore<SetRowRef>();
  useOnFold(isSplit, () => {
    const row = selection.get();
    selection.select(undefined);
    if (row && navigation.isFocused()) pushSetList(row);
  });

  if (!isSplit) return <HubPage />;
  return (
    <TwoPage>
      <TwoPage.Left>
        <SetListPaneContext value={selection.select}>
          <HubPage />
        </SetListPaneContext>
      </TwoPage.Left>
      <TwoPage.Right>
        <SetListPane selection={selection} />
      </TwoPage.Right>
    </TwoPage>
  );
}
