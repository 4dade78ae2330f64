import type { VerdictData } from '../answerCard/verdictPanel';
import type { PlayerProgress, PlayerQuestion, PlayerScore } from '../playerTest';

/** A question may have more choices than there are letters. */
export const letterOf = (choiceKeys: readonly string[], choice: number): string =>
  choiceKeys[choice - 1] ?? String(choice);

/**
 * What to say of a question: what came of its answer, or of the choice that was just made. Nothing
 * while only the server knows the right choice.
 */
export function judge(
  { id, correctChoice }: PlayerQuestion,
  { results, answers }: PlayerProgress,
  choiceKeys: readonly string[],
  chosen?: number,
): VerdictData | undefined {
  const result = results[id];
  const given = result ? answers[id] : chosen;
  const correct = result?.correctChoice ?? correctChoice;
  if (!result && given && !correct) return;
  const compared = given === correct ? 'correct' : 'incorrect';
  return {
    verdict: result?.verdict ?? (given ? compared : 'blank'),
    correctChoice: correct ? letterOf(choiceKeys, correct) : undefined,
    givenChoice: given ? letterOf(choiceKeys, given) : undefined,
  };
}

/** Counts the answers of a test for which the server has not done it. */
export function tallyOf(
  questions: readonly PlayerQuestion[],
  { seen, results }: PlayerProgress,
): PlayerScore {
  const verdicts = questions
    .filter(({ id }) => seen.includes(id))
    .map(({ id }) => results[id]?.verdict);
  const count = (verdict: string) => verdicts.filter((other) => other === verdict).length;
  const total = questions.length;
  const correct = count('correct');
  return {
    correct,
    wrong: count('incorrect'),
    blank: count('blank'),
    total,
    successRate: total ? Math.round((100 * correct) / total) : 0,
  };
}
