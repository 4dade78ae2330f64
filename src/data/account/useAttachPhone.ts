import { apiPost } from '@/api/client';
import { API_BASE_URL_V2 } from '@/api/config';
import { queryClient } from '@/api/queryClient';
import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { readAnswer, shape, textOrNull } from '@/utils/shape';
import type { PhoneNumberBody } from './useRequestPhoneCode';
import { userKeys } from './userKeys';
import { currentUserQuery } from './userService';

const phoneAttached = shape({ phone_number: textOrNull });

export const attachPhone = async (phone: PhoneNumberBody & { code: string }) =>
  readAnswer(phoneAttached, await apiPost(`${API_BASE_URL_V2}/api/user/v1/me/phone`, phone));

/** Makes a number the student's own by the code that was sent to it. */
export const useAttachPhone = () =>
  useInteractiveMutation({
    mutationKey: ['phoneAsk', 'attach'],
    retry: false,
    mutationFn: attachPhone,
    onSuccess: ({ phone_number }) => {
      queryClient.setQueryData(
        currentUserQuery.queryKey,
        (user) => user && { ...user, phone_number, phone_number_due: false },
      );
      void queryClient.invalidateQueries({ queryKey: userKeys.studentProfile() });
    },
  });
