import { queryClient } from '@/api/queryClient';
import { useAuthStore } from '@/api/session/authStore';
import { useOnboardingStore } from './onboardingStore';
import { userKeys } from './userKeys';

/** Forgets what belongs to an earlier sign-in. Every way in calls it once new tokens are stored. */
export function beginSignInSession(): void {
  queryClient.removeQueries({ queryKey: userKeys.studentProfile(), exact: true });
  useOnboardingStore.getState().setAccountCreatedThisSignUp(false);
  useAuthStore.getState().setSignUpTailPending(false);
}
