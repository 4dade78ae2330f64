import { refuse } from '../../answers';
import type {
  Assessment,
  Attempt,
  Catalogue,
  Item,
  Question,
  Stats,
  Test,
} from '../../record/learning';

const rounded = (value: number) => Math.round(10 * value) / 10;

export function toStats(questions: Question[]): Stats {
  const unanswered = questions.filter(({ selected_choice }) => !selected_choice).length;
  const correct = questions.filter(
    ({ selected_choice, correct_choice }) => selected_choice === correct_choice,
  ).length;
  return {
    correct,
    incorrect: questions.length - correct - unanswered,
    unanswered,
    success_rate: questions.length ? rounded((100 * correct) / questions.length) : 0,
  };
}

const seenOf = ({ questions }: Attempt) => questions.filter(({ is_seen }) => is_seen).length;

function progressOf(attempt: Attempt): number {
  if (attempt.finished_at) return 100;
  return Math.round((100 * seenOf(attempt)) / Math.max(attempt.questions.length, 1));
}

/** A concept is as far as its items are on average. */
export function followItem({ sections, components }: Catalogue, { section_id }: Item): void {
  const section = Object.values(sections)
    .flat()
    .find(({ id }) => id === section_id);
  const items = components[section_id] ?? [];
  if (!section || !items.length) return;
  const sum = items.reduce((total, { instance }) => total + instance.progress, 0);
  section.progress = rounded(sum / items.length);
}

type Found =
  | { attempt: Test; item: Item; assessment?: undefined }
  | { attempt: Assessment; assessment: Assessment; item?: undefined };

/** Practice tests and assessments are answered at the same address. */
export function findAttempt(catalogue: Catalogue, testId: string): Found {
  for (const item of Object.values(catalogue.components).flat()) {
    if (item.instance_type === 'test' && String(item.instance.id) === testId) {
      return { attempt: item.instance, item };
    }
  }
  const assessment = Object.values(catalogue.assessments)
    .flat()
    .find(({ id }) => String(id) === testId);
  return assessment
    ? { attempt: assessment, assessment }
    : refuse(404, 'test_not_found', 'There is no such test.');
}

/** Brings everything that counts answers in line with them. */
function follow(catalogue: Catalogue, { attempt, item, assessment }: Found): void {
  if (item) {
    attempt.progress = progressOf(attempt);
    followItem(catalogue, item);
    return;
  }
  const answered = seenOf(assessment);
  const begun = answered ? 'in_progress' : 'not_started';
  assessment.question_count = assessment.questions.length;
  assessment.answered_count = answered;
  assessment.remaining_count = assessment.questions.length - answered;
  assessment.state = assessment.finished_at ? 'completed' : begun;
}

export function answerQuestion(
  catalogue: Catalogue,
  testId: string,
  questionId: number,
  choice: number | null,
) {
  const found = findAttempt(catalogue, testId);
  const { attempt } = found;
  const question = attempt.questions.find(({ id }) => id === questionId);
  if (!question) return refuse(400, 'question_not_in_test', 'The test has no such question.');
  if (attempt.finished_at) {
    const data = { finished_at: attempt.finished_at, stats: attempt.result };
    return refuse(409, 'attempt_finished', 'This test has been finished.', { data });
  }
  question.selected_choice = choice;
  question.is_seen = true;
  follow(catalogue, found);
  return {
    question_id: questionId,
    selected_choice: choice,
    is_correct: choice === question.correct_choice,
    correct_choice: question.correct_choice,
    progress: progressOf(attempt),
  };
}

/** Asked again, it gives the same answer. */
export function finishAttempt(catalogue: Catalogue, testId: string) {
  const found = findAttempt(catalogue, testId);
  const { attempt } = found;
  attempt.finished_at ??= new Date().toISOString();
  attempt.result ??= toStats(attempt.questions);
  follow(catalogue, found);
  return { finished_at: attempt.finished_at, stats: attempt.result };
}

export function removeQuestion(catalogue: Catalogue, questionId: number): void {
  const items = Object.values(catalogue.components).flat();
  const tests = items.flatMap((item) => (item.instance_type === 'test' ? item.instance : []));
  const assessments = Object.values(catalogue.assessments).flat();
  const attempt = [...tests, ...assessments].find(({ questions }) =>
    questions.some(({ id }) => id === questionId),
  );
  if (!attempt) refuse(404, 'question_not_found', 'No test has such a question.');
  else {
    attempt.questions = attempt.questions.filter(({ id }) => id !== questionId);
    follow(catalogue, findAttempt(catalogue, String(attempt.id)));
  }
}

/** What a module's finished assessments say about each of its concepts. */
export function evaluationOf({ assessments, sections }: Catalogue, moduleId: string) {
  const all = assessments[moduleId] ?? [];
  const finished = all.filter(({ state }) => state === 'completed');
  const questions = finished.flatMap((assessment) => assessment.questions);
  const times = finished.flatMap(({ finished_at }) => finished_at ?? []);
  const [latest = null] = times.sort((a, b) => Date.parse(b) - Date.parse(a));
  return {
    has_completed_tests: finished.length > 0,
    totals: finished.length ? { questions: questions.length, ...toStats(questions) } : null,
    last_completed_at: latest,
    tests_completed: finished.length,
    tests_total: all.length,
    concepts: (sections[moduleId] ?? []).flatMap(({ id, name }) => {
      const own = questions.filter(({ section_id }) => section_id === id);
      return own.length ? { id, name, ...toStats(own) } : [];
    }),
  };
}
