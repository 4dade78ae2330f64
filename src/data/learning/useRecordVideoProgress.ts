import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { recordVideoProgress } from './learningService';

export const useRecordVideoProgress = () =>
  useInteractiveMutation({
    retry: 0,
    mutationFn: ({ videoInstanceId, progress }: { videoInstanceId: number; progress: number }) =>
      recordVideoProgress(videoInstanceId, progress),
  });
