import { RETRY_CONFIG_404_AWARE } from '@/api/config';
import { LASTING, useLearningRecord } from './learningQuery';
import { fetchContentItem, learningKeys } from './learningService';

/** One video or practice test, read anew each time it is opened. */
export const useContentItem = (itemId?: number, { rereadOnForeground = false } = {}) =>
  useLearningRecord(
    { id: itemId, key: learningKeys.contentItem, read: fetchContentItem },
    {
      ...LASTING,
      ...RETRY_CONFIG_404_AWARE,
      refetchOnMount: 'always',
      refetchOnWindowFocus: rereadOnForeground && 'always',
    },
  );
