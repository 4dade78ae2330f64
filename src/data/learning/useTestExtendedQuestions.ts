import { LASTING, useLearningRecord } from './learningQuery';
import { fetchTestExtendedQuestions, learningKeys } from './learningService';

export const useTestExtendedQuestions = (testId?: number) =>
  useLearningRecord(
    { id: testId, key: learningKeys.testExtendedQuestions, read: fetchTestExtendedQuestions },
    LASTING,
  );
