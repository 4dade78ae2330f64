import { LASTING, useLearningRecord } from './learningQuery';
import { fetchModuleConcepts, learningKeys } from './learningService';

export const useModuleConcepts = (moduleId?: number) =>
  useLearningRecord(
    { id: moduleId, key: learningKeys.moduleConcepts, read: fetchModuleConcepts },
    LASTING,
  );
