import { queryClient } from '@/api/queryClient';
import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { completeCounselingTask, type TaskCompleteBody, taskKeys } from './counselingTasks';

/** Sends the result of a task; every week on screen is read again then. */
export const useCompleteCounselingTask = () =>
  useInteractiveMutation({
    mutationKey: ['counseling', 'complete'],
    mutationFn: ({ id, body }: { id: number; body: TaskCompleteBody }) =>
      completeCounselingTask(id, body),
    retry: 0,
    onSuccess: () => {
      void queryClient.invalidateQueries({ queryKey: taskKeys.all });
    },
  });
