import type { QueryKey } from '@tanstack/react-query';
import { queryClient } from '@/api/queryClient';
import {
  learningKeys,
  type StoredTestQuestion,
  type TestAnswerWrite,
  type TestCompletion,
} from '@/data/learning/learningService';
import {
  withCompletion,
  withStoredAnswer,
  withUnconfirmedAnswer,
} from '@/data/learning/storedAnswers';
import {
  rereadAssessmentQuestions,
  rereadTestQuestions,
  writeAssessmentRecord,
  writeTestRecord,
} from '@/data/learning/testRecords';

/** The server's record of a test, as the app holds it. */
export type TestRecord = {
  storeAnswer: (answer: TestAnswerWrite) => void;
  /** For an answer that the server may have; assessments wait for each of theirs. */
  keepUnconfirmed?: (questionId: number, choice: number | null) => void;
  /** The test has become finished. */
  storeCompletion: (completion: TestCompletion) => void;
  /** Asks the server what it has; rejects at once without a connection. */
  reread: () => Promise<readonly StoredTestQuestion[]>;
  /** Has the lists that show how far the student is read again. */
  refresh: () => void;
};

const refresh = (...keys: QueryKey[]) => {
  for (const queryKey of keys) void queryClient.invalidateQueries({ queryKey });
};

type PracticeTest = { itemId: number; conceptId?: number; moduleId?: number };

export const practiceTestRecord = ({ itemId, conceptId, moduleId }: PracticeTest): TestRecord => ({
  storeAnswer: (answer) => writeTestRecord(itemId, (test) => withStoredAnswer(test, answer)),
  keepUnconfirmed: (questionId, choice) =>
    writeTestRecord(itemId, (test) => withUnconfirmedAnswer(test, questionId, choice)),
  storeCompletion: (completion) =>
    writeTestRecord(itemId, (test) => withCompletion(test, completion)),
  reread: () => rereadTestQuestions(itemId),
  refresh: () => {
    if (conceptId) refresh(learningKeys.conceptItems(conceptId));
    if (moduleId) refresh(learningKeys.moduleConcepts(moduleId));
    const queryKey = learningKeys.contentItem(itemId);
    void queryClient.invalidateQueries({ queryKey, refetchType: 'none' });
  },
});

type Assessment = { moduleId: number; testId: number };

export const assessmentRecord = ({ moduleId, testId }: Assessment): TestRecord => ({
  storeAnswer: (answer) =>
    writeAssessmentRecord(moduleId, testId, (test) => withStoredAnswer(test, answer)),
  storeCompletion: (completion) => {
    writeAssessmentRecord(moduleId, testId, (test) => withCompletion(test, completion));
    // The module's report was made without this test.
    void queryClient.resetQueries({
      queryKey: learningKeys.moduleEvaluation(moduleId),
      exact: true,
    });
  },
  reread: () => rereadAssessmentQuestions(moduleId, testId),
  refresh: () =>
    refresh(
      learningKeys.moduleConcepts(moduleId),
      learningKeys.moduleAssessments(moduleId),
      learningKeys.moduleEvaluation(moduleId),
    ),
});
