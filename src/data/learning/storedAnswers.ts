import type {
  StoredTestQuestion,
  TestAnswerWrite,
  TestCompletion,
  TestStats,
} from './learningService';

/** What a stored choice is worth; without one the question was left blank. */
export function classifyStoredAnswer(selected: number | null, correct: number | null) {
  if (!selected) return 'blank';
  return selected === correct ? 'correct' : 'incorrect';
}

/** Counts a test's answers. What the student never came to counts as blank. */
export function tallyStoredAnswers(questions: readonly StoredTestQuestion[]) {
  const tally = { correct: 0, wrong: 0, blank: 0 };
  for (const { is_seen, selected_choice, correct_choice } of questions) {
    const verdict = is_seen ? classifyStoredAnswer(selected_choice, correct_choice) : 'blank';
    tally[verdict === 'incorrect' ? 'wrong' : verdict] += 1;
  }
  return tally;
}

/** The questions of which nobody knows yet whether the server has their answers. */
export const unconfirmedIds = (questions: readonly StoredTestQuestion[]): ReadonlySet<string> =>
  new Set(questions.filter(({ unconfirmed }) => unconfirmed).map(({ id }) => String(id)));

/** A test as the server keeps it: a practice test or an assessment, which counts no progress. */
type StoredTest = {
  questions: StoredTestQuestion[];
  progress?: number;
  finished_at: string | null;
  result: TestStats | null;
};

function withQuestion<Test extends StoredTest>(
  test: Test,
  questionId: number,
  change: (question: StoredTestQuestion) => StoredTestQuestion,
  progressOf: (questions: readonly StoredTestQuestion[]) => number,
): Test {
  if (!test.questions.some(({ id }) => id === questionId)) return test;
  const questions = test.questions.map((question) =>
    question.id === questionId ? change(question) : question,
  );
  return {
    ...test,
    questions,
    ...(test.progress !== undefined && { progress: progressOf(questions) }),
    // It was counted without this answer.
    ...(test.finished_at && { result: null }),
  };
}

/** The test with an answer that the server has taken. */
export const withStoredAnswer = <Test extends StoredTest>(
  test: Test,
  { question_id, selected_choice, correct_choice, progress }: TestAnswerWrite,
): Test =>
  withQuestion(
    test,
    question_id,
    ({ unconfirmed: _, ...question }) => ({
      ...question,
      selected_choice,
      is_seen: true,
      correct_choice: correct_choice ?? question.correct_choice,
    }),
    () => progress,
  );

/** The test with an answer that the server may have taken: nobody said so. */
export const withUnconfirmedAnswer = <Test extends StoredTest>(
  test: Test,
  questionId: number,
  choice: number | null,
): Test =>
  withQuestion(
    test,
    questionId,
    (question) => ({ ...question, selected_choice: choice, is_seen: true, unconfirmed: true }),
    (questions) => {
      const wasSeen = test.questions.some(({ id, is_seen }) => id === questionId && is_seen);
      if (wasSeen) return test.progress ?? 0;
      const seen = questions.filter(({ is_seen }) => is_seen).length;
      // A full hundred would say that the test is done.
      return Math.min(99, (100 * seen) / questions.length);
    },
  );

/** A finished test's end, once its answers have been counted. */
export const completionOf = ({
  finished_at,
  result,
}: Pick<StoredTest, 'finished_at' | 'result'>): TestCompletion | undefined =>
  finished_at && result ? { finished_at, stats: result } : undefined;

export const withCompletion = <Test extends StoredTest>(
  test: Test,
  { finished_at, stats }: TestCompletion,
): Test => ({ ...test, finished_at, result: stats });
