import { type SessionClearReason, useAuthStore } from '@/api/session/authStore';
import { useOnboardingStore } from '@/data/account/onboardingStore';
import { useConsentStore } from '@/data/conversations/consentStore';
import { useLearningPathStore } from '@/data/learning/learningPathStore';
import { clearUserStorage } from '@/utils/storage';
import { endServerSession } from './endServerSession';

/**
 * Ends the session and removes what the student has left on this device. An account state stays:
 * whoever leaves its screen clears it.
 */
export async function signOutLocally(reason: SessionClearReason): Promise<void> {
  endServerSession();
  await useAuthStore.getState().clearAuth(reason);
  clearUserStorage();
  useConsentStore.getState().reset();
  useLearningPathStore.getState().reset();
  useOnboardingStore.getState().resetOnboarding();
}
