import { LASTING, useLearningRecord } from './learningQuery';
import { fetchModule, learningKeys } from './learningService';

export const useModule = (moduleId?: number) =>
  useLearningRecord({ id: moduleId, key: learningKeys.module, read: fetchModule }, LASTING);
