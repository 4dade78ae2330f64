import { LASTING, useLearningRecord } from './learningQuery';
import { fetchConceptItems, learningKeys } from './learningService';

export const useConceptItems = (conceptId?: number, isEnabled = false) =>
  useLearningRecord(
    { id: conceptId, key: learningKeys.conceptItems, read: fetchConceptItems, isEnabled },
    LASTING,
  );
