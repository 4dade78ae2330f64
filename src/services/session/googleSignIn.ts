import { type GoogleFailure, googleAccounts } from '@/platform/identityProviders';
import { asObject } from '@/utils/jsonObject';
import { captureHandledError, isReportableError, Logger } from '@/utils/logger';
import { settleWithin } from '@/utils/settleWithin';

/** The longest that anybody waits for an answer of Google Play services. */
export const PLAY_SERVICES_CHECK_TIMEOUT_MS = 3000;

const SERVICE = 'Google Sign-In';

/** Google's status codes for a network failure and for an error of its own. */
const EXPECTED_CODES = ['7', '8'];

export type GoogleSignInFailure = GoogleFailure | 'noIdToken' | 'unknown';
export type GoogleIdTokenResult = { idToken: string } | { reason: GoogleSignInFailure };

/** The student knows already, or is about to. */
export const isSilentGoogleFailure = (reason: GoogleSignInFailure): boolean =>
  reason === 'cancelled' || reason === 'inProgress';

const codeOf = (error: unknown): unknown => asObject(error)?.code;

export function captureGoogleSignInError(error: unknown, reason: string): void {
  captureHandledError(
    error,
    { error_surface: 'google_sign_in', reason },
    (failure) =>
      !EXPECTED_CODES.includes(String(codeOf(failure))) &&
      (!(failure instanceof Error) || isReportableError(failure)),
  );
}

function fail(reason: GoogleSignInFailure, message: string, error?: unknown): GoogleIdTokenResult {
  Logger.error(message);
  captureGoogleSignInError(error ?? new Error(message), reason);
  return { reason };
}

export function configureGoogleSignIn(): void {
  googleAccounts.configure({
    ios: process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID,
    web: process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID,
  });
}

async function requestIdToken(): Promise<GoogleIdTokenResult> {
  const check = await settleWithin(
    googleAccounts.checkPlayServices(),
    PLAY_SERVICES_CHECK_TIMEOUT_MS,
    SERVICE,
  );
  if (check.timedOut) {
    return fail('playServicesUnavailable', `${SERVICE}: hasPlayServices did not settle`);
  }

  const { type, idToken } = await googleAccounts.signIn();
  if (type === 'cancelled') {
    Logger.log(`${SERVICE}: Cancelled by user`);
    return { reason: 'cancelled' };
  }
  if (type !== 'success') {
    const answer = type ?? 'unrecognized';
    return fail('unknown', `${SERVICE}: unexpected non-success response "${answer}"`);
  }
  if (!idToken) return fail('noIdToken', `${SERVICE}: No ID token received`);
  Logger.log(`${SERVICE} successful, got Google ID token`);
  return { idToken };
}

function explainFailure(error: unknown): GoogleIdTokenResult {
  const code = codeOf(error);
  if (code === undefined) return fail('unknown', `${SERVICE} unknown error: ${error}`, error);
  const reason = googleAccounts.failureOf(code);
  if (reason === 'cancelled') {
    Logger.log(`${SERVICE}: Cancelled by user (thrown)`);
    return { reason };
  }
  if (reason === 'inProgress') {
    Logger.log(`${SERVICE}: Already in progress`);
    return { reason };
  }
  if (reason) return fail(reason, `${SERVICE}: Play services not available`, error);
  const message = error instanceof Error ? error.message : '';
  return fail('unknown', `${SERVICE} error: ${code} ${message}`, error);
}

/** Lets the student choose a Google account. Never rejects. */
export async function acquireGoogleIdToken(): Promise<GoogleIdTokenResult> {
  try {
    return await requestIdToken();
  } catch (error) {
    return explainFailure(error);
  }
}

/** The next sign-in asks for the account again. Never rejects, and never takes long. */
export async function forgetGoogleSession(): Promise<void> {
  try {
    const { timedOut } = await settleWithin(
      googleAccounts.signOut(),
      PLAY_SERVICES_CHECK_TIMEOUT_MS,
      SERVICE,
    );
    if (timedOut) Logger.warn('Google Sign-Out did not settle, continuing');
    else Logger.log('Google Sign-Out successful');
  } catch (error) {
    Logger.error('Google Sign-Out error:', error);
  }
}
