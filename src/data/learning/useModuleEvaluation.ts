import { SHORT, useLearningRecord } from './learningQuery';
import { fetchModuleEvaluation, learningKeys } from './learningService';

export const useModuleEvaluation = (moduleId?: number, isEnabled = true) =>
  useLearningRecord(
    { id: moduleId, key: learningKeys.moduleEvaluation, read: fetchModuleEvaluation, isEnabled },
    SHORT,
  );
