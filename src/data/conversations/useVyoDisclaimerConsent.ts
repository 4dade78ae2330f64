import { useQueryClient } from '@tanstack/react-query';
import { watchSession } from '@/api/sessionEpoch';
import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { userKeys } from '../account/userKeys';
import { acceptDisclaimer, studentKeys } from './consent';
import { useConsentStore } from './consentStore';

/** Tells the server that the student agrees to learn with an AI tutor. */
export function useVyoDisclaimerConsent() {
  const queryClient = useQueryClient();
  const { mutateAsync, isPending, error } = useInteractiveMutation({
    mutationKey: ['vyo', 'disclaimer', 'accept'],
    mutationFn: () => acceptDisclaimer(),
    onMutate: watchSession,
    onSuccess: (student, _variables, isSameSession) => {
      // Another student's consent is their own.
      if (!isSameSession()) return;
      if (student) {
        queryClient.setQueryData(studentKeys.detail(), student);
        useConsentStore.getState().setLastKnown(student.disclaimer_accepted === true);
      }
      void queryClient.invalidateQueries({ queryKey: userKeys.all });
      void queryClient.invalidateQueries({ queryKey: studentKeys.all });
    },
  });
  return { accept: mutateAsync, isPending, error };
}
