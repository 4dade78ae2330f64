import { queryClient } from '@/api/queryClient';
import { userKeys } from '@/api/services/userKeys';
import { useAuthStore } from '@/api/session/authStore';
import { useOnboardingStore } from '@/screens/Onboarding/onboardingStore';

/** Forgets what belongs to an earlier sign-in. Every way in calls it once new tokens are stored. */
export function beginSignInSession(): void {
  queryClient.removeQueries({ queryKey: userKeys.studentProfile(), exact: true });
  useOnboardingStore.getState().setAccountCreatedThisSignUp(false);
  useAuthStore.getState().setSignUpTailPending(false);
}
