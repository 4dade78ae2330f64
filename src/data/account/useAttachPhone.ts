import { apiPost } from '@/api/client';
import { API_BASE_URL_V2 } from '@/api/config';
import { queryClient } from '@/api/queryClient';
import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import type { PhoneNumberBody } from './useRequestPhoneCode';
import { currentUserQuery, userKeys } from './userService';

export const attachPhone = (phone: PhoneNumberBody & { code: string }) =>
  apiPost<{ phone_number: string }>(`${API_BASE_URL_V2}/api/user/v1/me/phone`, phone);

/** Makes a number the student's own by the code that was sent to it. */
export const useAttachPhone = () =>
  useInteractiveMutation({
    mutationKey: ['phoneAsk', 'attach'],
    mutationFn: attachPhone,
    onSuccess: ({ phone_number }) => {
      queryClient.setQueryData(
        currentUserQuery.queryKey,
        (user) => user && { ...user, phone_number, phone_number_due: false },
      );
      void queryClient.invalidateQueries({ queryKey: userKeys.studentProfile() });
    },
  });
