import type { SetListSource } from '../setListId';
import { MockTestListScreen } from './mockTestListScreen';
import { useMockTestSetList } from './useMockTestSetList';

interface MockTestSetListBodyProps {
  source: SetListSource | undefined;
  /** The name of the list, where the one who opened it knew it. */
  title?: string;
}

export function MockTestSetListBody({ source, title }: MockTestSetListBodyProps) {
  const list = useMockTestSetList(source);
  return <MockTestListScreen {...list} title={title ?? list.title} />;
}
