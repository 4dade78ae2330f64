/*
 * Trades the earlier app's token for a session of this app, once in each run. The token is
 * redeemed for a pair, the account is read with that pair, and only then is anything stored and
 * the account admitted. `Progress` is shared by all of these steps: it tells the failure handling
 * how far the try came and tells a late exchange that its time is up. The outcome decides whether
 * the old token is retired or kept for a later start.
 */
import { router } from 'expo-router';
import { ApiError } from '@/api/ApiError';
import { isAccountDisabledError } from '@/api/session/accountState';
import { useAuthStore } from '@/api/session/authStore';
import { blockAccount } from '@/api/session/blockAccount';
import { admitAccount } from '@/data/account/admitAccount';
import { beginSignInSession } from '@/data/account/beginSignInSession';
import { continueToProfileCreation } from '@/data/account/continueToProfileCreation';
import { fetchMe } from '@/data/account/meResponse';
import { captureException } from '@/utils/crashReporting';
import { authBreadcrumb } from '@/utils/logger';
import { isNetworkError } from '@/utils/requestFailure';
import { settleWithin } from '@/utils/settleWithin';
import { reportCarryOver } from './event';
import { readLegacyToken } from './legacyToken';
import { beginAttempt, MAX_ATTEMPTS, retireLegacyToken } from './marks';
import { classify, type LegacyCarryOverOutcome, reasonOf, TimedOutError } from './outcome';
import { type Progress, redeem } from './redeem';

/** What one try may take, from the handoff to the account read. */
export const BUDGET_MS = 8000;

const OUTCOMES = { student: 'success', blocked: 'account_state', newcomer: 'no_profile' } as const;

/**
 * A promise can't be cancelled, so the exchange runs on after its time is up. Checking after each
 * await stops it before it can reach the store.
 */
function stopWhenTimedOut({ isTimedOut }: Progress): void {
  if (isTimedOut) throw new TimedOutError();
}

/** Stores nothing before the account is known, and nothing after the time is up. */
async function exchange(legacyToken: string, progress: Progress): Promise<LegacyCarryOverOutcome> {
  const pair = await redeem(legacyToken, progress);
  stopWhenTimedOut(progress);
  progress.step = 'me';
  // The pair is not in the store yet, so the header is given by hand.
  const me = await fetchMe({ Authorization: `Bearer ${pair.access_token}` });
  stopWhenTimedOut(progress);

  progress.step = 'done';
  // Nothing is awaited from here on, so the time limit can't fall between storing the pair and
  // admitting the account.
  useAuthStore.getState().setToken(pair);
  beginSignInSession();
  const admission = admitAccount(me, 'legacy_carryover');
  if (admission === 'newcomer') continueToProfileCreation(me, (path) => router.replace(path));
  return OUTCOMES[admission];
}

async function exchangeInTime(legacyToken: string, progress: Progress) {
  const exchanged = await settleWithin(
    exchange(legacyToken, progress),
    BUDGET_MS,
    'Legacy session carry-over',
  );
  if (!exchanged.timedOut) return exchanged.value;
  // Set before the throw, since the exchange that is still running reads it when its next answer
  // comes.
  progress.isTimedOut = true;
  throw new TimedOutError();
}

async function outcomeOfFailure(
  error: unknown,
  { step }: Progress,
): Promise<LegacyCarryOverOutcome> {
  const isExpected =
    error instanceof ApiError || error instanceof TimedOutError || isNetworkError(error);
  if (!isExpected) captureException(error, { tags: { flow: 'legacy_carryover' } });
  // The store can hold a token here when something threw after `setToken`, such as `admitAccount`;
  // a failed try must not leave it behind.
  if (useAuthStore.getState().token) {
    await useAuthStore.getState().clearAuth('legacy_carryover_failed');
  }
  if (isAccountDisabledError(error)) {
    blockAccount('disabled', 'legacy_carryover');
    return 'account_state';
  }
  // By now the server has accepted the old token, so a failed account read doesn't condemn it. A
  // 404 would be `refused` by `classify` and retire the token for good.
  return step === 'me' ? 'transient' : classify(error);
}

/** Whoever signs in by hand after a failed try needs no other one. */
function retireOnceSignedIn(): void {
  const unsubscribe = useAuthStore.subscribe(({ isAuthenticated }) => {
    if (!isAuthenticated) return;
    unsubscribe();
    retireLegacyToken();
  });
}

async function carryOver(): Promise<LegacyCarryOverOutcome | null> {
  const legacy = readLegacyToken();
  if (legacy.status !== 'found') return null;
  const attempt = beginAttempt();
  authBreadcrumb('auth.legacy_carryover.start', { attempt: String(attempt) });

  const progress: Progress = { step: 'handoff', isTimedOut: false };
  let outcome: LegacyCarryOverOutcome;
  let reason = 'none';
  try {
    outcome = await exchangeInTime(legacy.token, progress);
  } catch (error) {
    reason = reasonOf(error);
    outcome = await outcomeOfFailure(error, progress);
  }
  // With a limit of 3, transient tries 1 and 2 keep the token, and the third becomes `exhausted`
  // and retires it.
  if (outcome === 'transient' && attempt >= MAX_ATTEMPTS) outcome = 'exhausted';

  if (outcome === 'transient') retireOnceSignedIn();
  else retireLegacyToken();
  const { step } = progress;
  authBreadcrumb('auth.legacy_carryover.end', { outcome, reason, step });
  reportCarryOver({ outcome, reason, step, attempt });
  return outcome;
}

/**
 * Not reset when the try ends, so later calls in the same run get the first result instead of a
 * second try.
 */
let running: Promise<LegacyCarryOverOutcome | null> | null = null;

/** One try in each run of the app, and only when the start has found it due. */
export function runLegacySessionCarryOver(): Promise<LegacyCarryOverOutcome | null> {
  if (running) return running;
  const { isCarryingOverSession, setCarryingOverSession } = useAuthStore.getState();
  if (!isCarryingOverSession) return Promise.resolve(null);
  // The flag falls however the try ends, even by a rejection, because the launch waits on it.
  running = carryOver().finally(() => setCarryingOverSession(false));
  return running;
}
