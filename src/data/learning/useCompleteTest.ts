import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { completeTest } from './learningService';

export const useCompleteTest = () =>
  useInteractiveMutation({
    retry: 0,
    mutationFn: ({ testId }: { testId: number }) => completeTest(testId),
  });
