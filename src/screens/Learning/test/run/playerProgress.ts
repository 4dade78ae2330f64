import type { AnswerResult, PlayerProgress, PlayerScore } from '@/components/testPlayer/playerTest';
import type {
  StoredTestQuestion,
  TestAnswerWrite,
  TestStats,
} from '@/data/learning/learningService';
import { classifyStoredAnswer } from '@/data/learning/storedAnswers';

const NOTHING_ANSWERED: PlayerProgress = { seen: [], answers: {}, results: {}, finishedAt: null };
const NONE: ReadonlySet<string> = new Set();

const toResult = (verdict: AnswerResult['verdict'], correct: number | null): AnswerResult => ({
  verdict,
  ...(correct !== null && { correctChoice: correct }),
});

function withAnswer(
  progress: PlayerProgress,
  id: string,
  choice: number | null,
  result: AnswerResult,
): PlayerProgress {
  return {
    ...progress,
    seen: progress.seen.includes(id) ? progress.seen : [...progress.seen, id],
    answers: { ...progress.answers, [id]: choice },
    results: { ...progress.results, [id]: result },
  };
}

const withStored = (
  progress: PlayerProgress,
  { id, selected_choice, correct_choice }: StoredTestQuestion,
) =>
  withAnswer(
    progress,
    String(id),
    selected_choice,
    toResult(classifyStoredAnswer(selected_choice, correct_choice), correct_choice),
  );

/** Takes in the server's answer to a choice. */
export function mergeAnswerResult(
  progress: PlayerProgress,
  { question_id, selected_choice, is_correct, correct_choice }: TestAnswerWrite,
): PlayerProgress {
  const verdict = is_correct ? 'correct' : 'incorrect';
  const result = toResult(selected_choice === null ? 'blank' : verdict, correct_choice);
  return withAnswer(progress, String(question_id), selected_choice, result);
}

export function withdrawAnswer(progress: PlayerProgress, id: string): PlayerProgress {
  if (!progress.seen.includes(id)) return progress;
  const { [id]: _answer, ...answers } = progress.answers;
  const { [id]: _result, ...results } = progress.results;
  return { ...progress, seen: progress.seen.filter((seen) => seen !== id), answers, results };
}

/** Adds the answers that the server has and the player lacks; the same object when there are none. */
export const mergeServerProgress = (
  progress: PlayerProgress,
  questions: readonly StoredTestQuestion[],
  { skip }: { skip: ReadonlySet<string> },
): PlayerProgress =>
  questions
    .filter(({ id, is_seen }) => is_seen && !skip.has(String(id)))
    .filter(({ id }) => !progress.seen.includes(String(id)))
    .reduce(withStored, progress);

export const toPlayerProgress = (questions: readonly StoredTestQuestion[]): PlayerProgress =>
  mergeServerProgress(NOTHING_ANSWERED, questions, { skip: NONE });

/** What a read says of an answer whose fate was open. */
export type UnconfirmedOutcome =
  /** The server has it. */
  | 'kept'
  /** The server has another one. */
  | 'replaced'
  /** The server has none. */
  | 'withdrawn';

/** Settles the answers whose fate was open by what the server has. */
export function reconcileUnconfirmed(
  progress: PlayerProgress,
  questions: readonly StoredTestQuestion[],
  { ids, skip }: { ids: ReadonlySet<string>; skip: ReadonlySet<string> },
): { progress: PlayerProgress; resolved: ReadonlyMap<string, UnconfirmedOutcome> } {
  const resolved = new Map<string, UnconfirmedOutcome>();
  let settled = progress;
  for (const question of questions) {
    const id = String(question.id);
    // A flagged question is the app's own copy, which knows no more than the player.
    if (!ids.has(id) || skip.has(id) || question.unconfirmed) continue;
    if (!question.is_seen) {
      resolved.set(id, 'withdrawn');
      settled = withdrawAnswer(settled, id);
    } else if (settled.seen.includes(id) && settled.answers[id] === question.selected_choice) {
      resolved.set(id, 'kept');
    } else {
      resolved.set(id, 'replaced');
      settled = withStored(settled, question);
    }
  }
  return { progress: settled, resolved };
}

/** Whether two records hold the same answers, in whatever order they were given. */
export const sameRecord = (a: PlayerProgress, b: PlayerProgress): boolean =>
  a.finishedAt === b.finishedAt &&
  a.seen.length === b.seen.length &&
  b.seen.every((id) => a.seen.includes(id) && a.answers[id] === b.answers[id]);

export const toPlayerScore = (stats: TestStats, total: number): PlayerScore => ({
  correct: stats.correct,
  wrong: stats.incorrect,
  blank: stats.unanswered,
  total,
  successRate: Math.round(stats.success_rate),
});
