import { useRouter, useSegments } from 'expo-router';
import { useEffect } from 'react';
import { useAuthStore } from '@/api/session/authStore';
import { opensByAddress } from '@/data/account/unlinkedSteps';
import { useNavigationLockHeld } from '@/data/app/navigationLockStore';

/** What a student can do before signing in. */
const OPEN_STEPS = ['create-account', 'create-account-email', 'verify-otp', 'phone-code-picker'];

/**
 * Leads back to the landing from a step that needs a session when there is none: it has ended, or
 * a link has led past signing in. Some of these steps can't be left in another way.
 */
export function useNeededSession(): void {
  const router = useRouter();
  const [area, step]: string[] = useSegments();
  const isOpen = step === undefined || OPEN_STEPS.includes(step) || opensByAddress(step);
  const needsSession = area === 'onboarding' && !isOpen;
  const hasNone = useAuthStore(
    ({ isHydrated, token, accountState }) => isHydrated && token === null && accountState === null,
  );
  // A busy step first learns that its request has failed.
  const isLocked = useNavigationLockHeld();
  const isStranded = needsSession && hasNone && !isLocked;

  useEffect(() => {
    if (isStranded) router.dismissTo('/onboarding');
  }, [isStranded, router]);
}
