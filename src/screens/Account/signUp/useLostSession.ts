import { useRouter, useSegments } from 'expo-router';
import { useEffect, useState } from 'react';
import { useAuthStore } from '@/api/session/authStore';
import { useNavigationLockHeld } from '@/data/app/navigationLockStore';

/** What a student can do before signing in. */
const OPEN_STEPS = ['create-account', 'create-account-email', 'verify-otp', 'phone-code-picker'];

/**
 * Leads back to the landing when the session ends in the middle of signing up: the later steps
 * need it, and some of them can't be left.
 */
export function useLostSession(): void {
  const router = useRouter();
  const [, step]: string[] = useSegments();
  const isStranded = step !== undefined && !OPEN_STEPS.includes(step);
  const isLocked = useNavigationLockHeld();
  const [hasLostSession, setLostSession] = useState(false);

  useEffect(
    () =>
      useAuthStore.subscribe(({ token, accountState }, previous) => {
        if (token !== previous.token) setLostSession(token === null && accountState === null);
      }),
    [],
  );

  useEffect(() => {
    // A busy step first learns that its request has failed.
    if (!hasLostSession || isLocked) return;
    setLostSession(false);
    if (isStranded) router.dismissTo('/onboarding');
  }, [hasLostSession, isLocked, isStranded, router]);
}
