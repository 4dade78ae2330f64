import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { parentsKeys, sendParentOtp } from './parentsService';

export const useSendParentOtp = () =>
  useInteractiveMutation({
    mutationKey: parentsKeys.sendOtp,
    mutationFn: sendParentOtp,
    retry: false,
  });
