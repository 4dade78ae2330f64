import { useMutation } from '@tanstack/react-query';
import { queryClient } from '@/api/queryClient';
import {
  answerHomeworkQuestion,
  type HomeworkAnswerResult,
  isQuestionAlreadyAnswered,
  mergeHomeworkAnswer,
  type StudentHomework,
  studentHomeworkKeys,
} from './studentHomework';
import { homeworkDetailQuery } from './useStudentHomeworkDetail';

interface HomeworkAnswer {
  assignmentId: number;
  position: number;
  /** Options are counted from 0. */
  chosenOptionIndex: number;
}

/** The answer that the server has; null where it doesn't tell all of it. */
function storedAnswer(homework: StudentHomework, position: number): HomeworkAnswerResult | null {
  const question = homework.questions.find((candidate) => candidate.position === position);
  const { chosen_option_index, is_correct, correct_option_index } = question ?? {};
  if (chosen_option_index == null || is_correct == null || correct_option_index == null) {
    return null;
  }
  const { answered_count, question_count, status, started_at, completed_at } = homework;
  return {
    position,
    chosen_option_index,
    is_correct,
    correct_option_index,
    answered_count,
    question_count,
    status,
    started_at,
    completed_at,
  };
}

/** A question that was answered already, such as when a reply got lost, keeps its first answer. */
async function sendAnswer({ assignmentId, position, chosenOptionIndex }: HomeworkAnswer) {
  try {
    return await answerHomeworkQuestion(assignmentId, position, {
      chosen_option_index: chosenOptionIndex,
    });
  } catch (error) {
    if (!isQuestionAlreadyAnswered(error)) throw error;
    const homework = await queryClient.fetchQuery({
      ...homeworkDetailQuery(assignmentId),
      staleTime: 0,
    });
    const stored = storedAnswer(homework, position);
    if (!stored) throw error;
    return stored;
  }
}

export const useAnswerHomeworkQuestion = () =>
  useMutation({
    mutationFn: sendAnswer,
    retry: 0,
    onSuccess: (answer, { assignmentId }) => {
      queryClient.setQueryData<StudentHomework>(
        studentHomeworkKeys.detail(assignmentId),
        (homework) => homework && mergeHomeworkAnswer(homework, answer),
      );
      void queryClient.invalidateQueries({
        queryKey: studentHomeworkKeys.list(),
        exact: true,
        refetchType: 'all',
      });
    },
  });
