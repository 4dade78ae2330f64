import { useLocalSearchParams } from 'expo-router';
import { parseSetListId, type SetListSource } from '../setListId';
import { MockTestSetListBody } from './mockTestSetListBody';

type Params = { setId?: string; examGroupId?: string; title?: string };

/** A list is named by its number, or by the id under which the hub knows it. */
function sourceOf(kind: SetListSource['kind'], id: string): SetListSource | undefined {
  const source = parseSetListId(/^\d+$/.test(id) ? `${kind}-${id}` : id);
  return source?.kind === kind ? source : undefined;
}

const setListSourceOfRoute = ({ setId, examGroupId = '' }: Params): SetListSource | undefined =>
  setId ? sourceOf('printed', setId) : sourceOf('digital', examGroupId);

/** The mock tests of one printed set or one digital group. */
export function MockTestSetListScreen() {
  const params = useLocalSearchParams<Params>();
  const title = params.title?.trim() || undefined;
  return <MockTestSetListBody source={setListSourceOfRoute(params)} title={title} />;
}
