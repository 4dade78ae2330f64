import type { QandaMetadata } from '@/data/conversations/chatMessage';

/** Who is to answer: Vyo or a human tutor. */
export type AnswerType = 'vyo' | 'expert';

export type PracticePath = 'solve_first' | 'similar_first';

/** With the practice agent, both ways lead to Vyo; the second begins with a similar question. */
export const practicePathFor = (answerType: AnswerType): PracticePath =>
  answerType === 'expert' ? 'similar_first' : 'solve_first';

type Text = string | null;

export function buildQandaMetadata(
  answerType: AnswerType,
  correctChoice: Text,
  comment: Text,
  practicePath?: PracticePath,
): QandaMetadata {
  const correct_answer = correctChoice?.trim();
  const trimmedComment = comment?.trim();
  return {
    answer_type: answerType,
    ...(correct_answer && { correct_answer }),
    ...(trimmedComment && { comment: trimmedComment }),
    ...(practicePath && { practice_path: practicePath }),
  };
}

/** What the student's message says beside the photo; empty when they have added nothing. */
export function buildQandaMessageText(
  correctChoice: Text,
  comment: Text,
  choiceLine: (choice: string) => string,
): string {
  const choice = correctChoice?.trim();
  return [choice && choiceLine(choice), comment?.trim()].filter(Boolean).join('\n');
}
