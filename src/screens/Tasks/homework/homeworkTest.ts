import { homeworkTitle } from '@/components/tasks/taskModel';
import type {
  AnswerResult,
  PlayedTest,
  PlayerProgress,
  PlayerQuestion,
} from '@/components/testPlayer/playerTest';
import type { HomeworkQuestion, StudentHomework } from '@/data/tasks/studentHomework';

const idOf = ({ position }: HomeworkQuestion): string => String(position);

/** The server counts options from 0, the player counts choices from 1. */
const choiceOf = (optionIndex: number): number => optionIndex + 1;

export const toHomeworkPlayerQuestions = (
  questions: readonly HomeworkQuestion[],
): PlayerQuestion[] =>
  questions.map((question) => {
    const { image_url, option_count, correct_option_index: correct } = question;
    return {
      id: idOf(question),
      image: image_url,
      choicesCount: option_count,
      correctChoice: correct === null ? 0 : choiceOf(correct),
    };
  });

function resultOf({ is_correct, correct_option_index: correct }: HomeworkQuestion): AnswerResult {
  return {
    verdict: is_correct ? 'correct' : 'incorrect',
    ...(correct !== null && { correctChoice: choiceOf(correct) }),
  };
}

export function toHomeworkPlayerProgress(homework: StudentHomework): PlayerProgress {
  const answers: Record<string, number> = {};
  const results: Record<string, AnswerResult> = {};
  for (const question of homework.questions) {
    if (question.chosen_option_index === null) continue;
    answers[idOf(question)] = choiceOf(question.chosen_option_index);
    results[idOf(question)] = resultOf(question);
  }
  const isFinished = homework.answered_count >= homework.question_count;
  return {
    seen: homework.questions.map(idOf).filter((id) => id in answers),
    answers,
    results,
    finishedAt: isFinished ? homework.completed_at : null,
  };
}

/** A homework as the test player plays it. */
export const toHomeworkTest = (homework: StudentHomework, untitled: string): PlayedTest => ({
  title: homeworkTitle(homework) || untitled,
  questions: toHomeworkPlayerQuestions(homework.questions),
  progress: toHomeworkPlayerProgress(homework),
});
