import { useRouter, useSegments } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { useAuthStore } from '@/api/session/authStore';

/** What a student can do before signing in. */
const OPEN_STEPS = ['create-account', 'create-account-email', 'verify-otp', 'phone-code-picker'];

/**
 * Leads back to the landing when the session ends in the middle of signing up: the later steps
 * need it, and some of them can't be left.
 */
export function useLostSession(): void {
  const router = useRouter();
  const segments: string[] = useSegments();
  const returnToLanding = useEffectEvent(() => {
    const [, step] = segments;
    if (step && !OPEN_STEPS.includes(step)) router.dismissTo('/onboarding');
  });

  useEffect(
    () =>
      useAuthStore.subscribe((session, previous) => {
        if (previous.token && !session.token && session.accountState === null) returnToLanding();
      }),
    [],
  );
}
