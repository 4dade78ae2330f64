import { useLocalSearchParams } from 'expo-router';
import { parseSetListId, type SetListSource } from '../setListId';
import { MockTestSetListBody } from './mockTestSetListBody';

type Params = { setId?: string; examGroupId?: string; title?: string };

/** An address names a list by its number, or by the id under which the hub knows it. */
function sourceOf(kind: SetListSource['kind'], id: string): SetListSource | undefined {
  const source = parseSetListId(/^\d+$/.test(id) ? `${kind}-${id}` : id);
  return source?.kind === kind ? source : undefined;
}

/** The mock tests of one printed set or one digital group. */
export function MockTestSetListScreen() {
  const { setId, examGroupId, title } = useLocalSearchParams<Params>();
  const source = setId ? sourceOf('printed', setId) : sourceOf('digital', examGroupId ?? '');
  return <MockTestSetListBody source={source} title={title?.trim() || undefined} />;
}
