import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { parentsKeys, verifyParentOtp } from './parentsService';

export const useVerifyParentOtp = () =>
  useInteractiveMutation({
    mutationKey: parentsKeys.verifyOtp,
    mutationFn: verifyParentOtp,
    retry: false,
  });
