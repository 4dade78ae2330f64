import type { ImperativeRouter } from 'expo-router';
import { queryClient } from '@/api/queryClient';
import { useAuthStore } from '@/api/session/authStore';
import { watchSession } from '@/api/sessionEpoch';
import { isPhoneAskSettled, settlePhoneAsk } from '@/data/account/phoneAskSession';
import { currentUserQuery } from '@/data/account/userService';
import { useInviteCodeStore } from '@/services/links/inviteCodeStore';
import { captureException } from '@/utils/crashReporting';

type Router = Pick<ImperativeRouter, 'replace' | 'dismissTo'>;

/** The one report of a failed read of the user, whatever kind of failure it is. */
export function captureSignUpMeFailure(error: unknown, step: string): void {
  captureException(error, { tags: { sign_up_step: step } });
}

/** Reads the user afresh for a step of signing up, which reports a failure itself. */
export const freshUserQuery = {
  ...currentUserQuery,
  staleTime: 0,
  meta: { ...currentUserQuery.meta, reportsOwnErrors: true },
};

/**
 * Whether the sign-up still has its session. One that has lost it can only start again; a blocked
 * account is left to the auth gate, which says why.
 */
function canGoOn(router: Router, isSameSession: () => boolean): boolean {
  const { accountState, token } = useAuthStore.getState();
  if (accountState !== null) return false;
  if (token && isSameSession()) return true;
  router.dismissTo('/onboarding');
  return false;
}

async function isPhoneDue(): Promise<boolean> {
  try {
    const user = await queryClient.fetchQuery({ ...freshUserQuery, networkMode: 'always' });
    return user.phone_number_due === true;
  } catch (error) {
    captureSignUpMeFailure(error, 'phone_ask_gate');
    // A refusal may have ended the session, which is over a moment later.
    await new Promise((resolve) => setTimeout(resolve));
    return false;
  }
}

let isDeciding = false;

/** Goes on once the student profile exists: to the phone number, if one is due, or to the end. */
export async function advanceSignUp(router: Router): Promise<void> {
  if (isDeciding) return;
  const isSameSession = watchSession();
  let asksForPhone = false;
  if (!isPhoneAskSettled()) {
    isDeciding = true;
    asksForPhone = await isPhoneDue();
    isDeciding = false;
  }
  if (!canGoOn(router, isSameSession)) return;
  if (asksForPhone) {
    router.replace({ pathname: '/onboarding/phone', params: { mode: 'sign-up' } });
    return;
  }
  settlePhoneAsk();
  router.replace('/onboarding/personalizing');
}

/** Signs the new student in and opens the app. */
export function finishSignUp(router: Router, isSameSession = watchSession()): void {
  useInviteCodeStore.getState().clear();
  if (!canGoOn(router, isSameSession)) return;
  useAuthStore.getState().setAuthenticated();
  router.replace('/');
}
