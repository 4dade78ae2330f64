/*
 * Carries a social sign-in from the provider's ID token to the screen the student sees next.
 * `exchangeSocialToken` turns that token into a session's pair; `finishSocialSignIn` then stores
 * the pair, reads the account and picks the way on, while `explainRefusedExchange` handles an
 * exchange that failed. The way home, to the account's state, to sign-up or to a failure notice
 * goes through `finishWaiting`, so neither the loading state nor the sheet is left behind.
 */
import type { ImperativeRouter } from 'expo-router';
import { is404 } from '@/api/ApiError';
import { apiPost } from '@/api/client';
import { AUTH_BASE_URL, AUTH_REQUEST_TIMEOUT } from '@/api/config';
import { isAccountDisabledError } from '@/api/session/accountState';
import { type TokenResponse, useAuthStore } from '@/api/session/authStore';
import { blockAccount } from '@/api/session/blockAccount';
import { admitAccount } from '@/data/account/admitAccount';
import { beginSignInSession } from '@/data/account/beginSignInSession';
import { fetchMe } from '@/data/account/meResponse';
import { useUIStore } from '@/data/app/uiStore';
import { failureNotices } from '@/services/failureNotices';
import { haptics } from '@/services/haptics';
import { loggedIn } from '@/services/marketing/conversions';
import { Logger } from '@/utils/logger';

export type SocialProvider = 'google' | 'apple';

export type SocialExchange = {
  response: TokenResponse;
  /** The Firebase ID token that was exchanged. */
  idToken: string;
};

/**
 * Asks for `replace` alone, so a plain object with that one method will do as a screen.
 */
type Screen = { router: Pick<ImperativeRouter, 'replace'> };

const logNames = { google: 'Google Auth', apple: 'Apple Auth' };

const SOCIAL_ERROR_COPY = {
  titleKey: 'v3.common.error',
  descriptionKey: 'v3.auth.social.error.unexpected',
} as const;

/** The student may have opened the sheet again meanwhile; it would stay over whatever comes next. */
function finishWaiting(): void {
  const { setIsLoading, closeAuthBottomSheet } = useUIStore.getState();
  setIsLoading(false);
  closeAuthBottomSheet();
}

/**
 * Makes a copy for the log; the response itself must stay whole, because it is stored right after.
 */
const redactAuthResponse = (response: TokenResponse): TokenResponse => ({
  ...response,
  access_token: '[REDACTED]',
  refresh_token: '[REDACTED]',
});

/**
 * Changes neither the stores nor the UI, and a failed request rejects to the caller.
 */
export async function exchangeSocialToken(
  provider: SocialProvider,
  idToken: string,
): Promise<SocialExchange> {
  const response = await apiPost<TokenResponse>(
    `${AUTH_BASE_URL}/auth/social`,
    { firebase_token: idToken, provider },
    undefined,
    { timeoutMs: AUTH_REQUEST_TIMEOUT },
  );
  return { response, idToken };
}

function explainFailure(error: unknown): void {
  finishWaiting();
  failureNotices.notify({ error, copy: SOCIAL_ERROR_COPY });
  haptics.error();
}

/** Takes the student on from an accepted token: home, to the account's state, or to sign-up. */
export async function finishSocialSignIn(
  provider: SocialProvider,
  response: TokenResponse,
  screen: Screen,
  startSignUp: () => void,
): Promise<void> {
  const logName = logNames[provider];
  Logger.log(
    `${logName} Success - Full response:`,
    JSON.stringify(redactAuthResponse(response), null, 2),
  );
  // Has to come before `fetchMe`, which is called without a header and relies on the stored token.
  useAuthStore.getState().setToken(response);
  beginSignInSession();
  try {
    // Admission is inside the `try` too, so an error thrown there ends the waiting and gives a
    // notice like a failed read.
    const admission = admitAccount(await fetchMe(), provider);
    if (admission === 'student') loggedIn(provider);
    if (admission !== 'newcomer') {
      finishWaiting();
      return screen.router.replace(admission === 'student' ? '/' : '/account-state');
    }
  } catch (error) {
    // A 404 means that the account doesn't exist yet, so it falls through to sign-up. After any
    // other error the student gets a notice, and the stored pair stays.
    if (!is404(error)) {
      Logger.error(`${logName}: fetchMe failed:`, error);
      return explainFailure(error);
    }
  }
  // Reached in two ways: the account was read and admitted as a newcomer, or the read gave a 404.
  Logger.log(`${logName}: New user, navigating to onboarding`);
  finishWaiting();
  startSignUp();
}

export function explainRefusedExchange(
  provider: SocialProvider,
  error: unknown,
  screen: Screen,
): void {
  // A disabled account is a state with its own screen and not a failure, so it gives no notice and
  // no error log.
  if (isAccountDisabledError(error)) {
    blockAccount('disabled', provider);
    finishWaiting();
    screen.router.replace('/account-state');
    return;
  }
  Logger.error(`${logNames[provider]} Error:`, error);
  explainFailure(error);
}
