import { RETRY_CONFIG_404_AWARE } from '@/api/config';
import { queryClient } from '@/api/queryClient';
import { LASTING, useLearningRecord } from './learningQuery';
import { fetchContentItem, type LearningComponent, learningKeys } from './learningService';

/** The list that leads to an item has read it already. */
const listedItem = (itemId: number | undefined) =>
  queryClient
    .getQueriesData<LearningComponent[]>({ queryKey: learningKeys.conceptItemsRoot() })
    .flatMap(([, items]) => items ?? [])
    .find(({ id }) => id === itemId);

/** One video or practice test, read anew each time it is opened. */
export const useContentItem = (itemId?: number, { rereadOnForeground = false } = {}) =>
  useLearningRecord(
    { id: itemId, key: learningKeys.contentItem, read: fetchContentItem },
    {
      ...LASTING,
      ...RETRY_CONFIG_404_AWARE,
      initialData: () => listedItem(itemId),
      refetchOnMount: 'always',
      refetchOnWindowFocus: rereadOnForeground && 'always',
    },
  );
