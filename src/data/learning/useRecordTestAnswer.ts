import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { recordTestAnswer } from './learningService';

type Answer = { testId: number; questionId: number; choice: number | null };

export const useRecordTestAnswer = () =>
  useInteractiveMutation({
    retry: 0,
    mutationFn: ({ testId, questionId, choice }: Answer) =>
      recordTestAnswer(testId, questionId, choice),
  });
