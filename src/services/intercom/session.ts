import { Logger } from '@/utils/logger';
import { type IntercomIdentity, intercomIdentityKey } from './attributes';
import { useIntercomStore } from './intercomStore';
import { hasNativeSession, messenger } from './messenger';
import { cancelUnreadSettle, scheduleUnreadSettle } from './unreadSettle';

/** A sync that has not answered for so long is given up. */
export const IDENTIFY_ABANDON_MS = 25_000;

/** The messenger's own code for "this user can't reach us". */
const UNREACHABLE = '901';

interface Attempt {
  startedAt: number;
  signOutEpoch: number;
  abandoned: boolean;
}

let identified: { userId: string; key: string } | null = null;
let inFlight: { key: string; attempt: Attempt; result: Promise<boolean> } | null = null;
let loggingOut: Promise<void> | null = null;
let signOutEpoch = 0;
let sessionEpoch = 0;
let attemptCount = 0;
let attemptCountAtSignOut = 0;

/** Counts sign-outs: a sync begun under an older one must not log anybody in. */
export const getIntercomSignOutEpoch = () => signOutEpoch;
/** Counts ended messenger sessions: whatever belongs to one must not reach the next. */
export const getIntercomSessionEpoch = () => sessionEpoch;

function runLogout(): Promise<void> {
  const logOut = async () => {
    identified = null;
    try {
      await messenger().logOut();
    } catch (error) {
      Logger.warn('[useIntercomIdentity] logout failed (non-fatal)', error);
    }
    useIntercomStore.getState().reset();
  };
  loggingOut ??= logOut().finally(() => {
    loggingOut = null;
  });
  return loggingOut;
}

async function endSession(): Promise<void> {
  sessionEpoch += 1;
  cancelUnreadSettle();
  if (loggingOut) return loggingOut;
  if (identified || (await hasNativeSession())) await runLogout();
}

export function logoutIntercom(): Promise<void> {
  signOutEpoch += 1;
  attemptCountAtSignOut = attemptCount;
  return endSession();
}

async function confirmIntercomReachable(): Promise<void> {
  try {
    await messenger().fetchHelpCenterCollections();
  } catch (error) {
    if (error instanceof Error && 'code' in error && error.code === UNREACHABLE) throw error;
  }
}

async function runSync(
  { userId, attributes }: IntercomIdentity,
  key: string,
  attempt: Attempt,
  force: boolean,
): Promise<boolean> {
  if (!force && identified?.userId === userId && identified.key === key) return true;
  const isUpdate = !force && identified?.userId === userId;
  let succeeded = true;
  try {
    if (isUpdate) {
      await messenger().updateUser(attributes);
    } else {
      await endSession();
      if (attempt.signOutEpoch !== signOutEpoch) return false;
      await messenger().logIn(attributes);
      await confirmIntercomReachable();
    }
  } catch (error) {
    Logger.warn('[useIntercomIdentity] identify failed (non-fatal)', error);
    succeeded = false;
  }
  if (attempt.signOutEpoch !== signOutEpoch) {
    // Also after a failure: the login itself may have gone through. A newer sync ends it anyway.
    if (attemptCount === attemptCountAtSignOut) {
      Logger.warn('[useIntercomIdentity] identify raced a sign-out; logging back out');
      await runLogout();
    }
    return false;
  }
  if (!succeeded || attempt.abandoned) return false;
  identified = { userId, key };
  if (!isUpdate) {
    const epoch = sessionEpoch;
    scheduleUnreadSettle(() => epoch === sessionEpoch);
  }
  return true;
}

/** Logs the student in, or updates what the support team sees; resolves whether it is in step. */
export function syncIntercomIdentity(
  identity: IntercomIdentity,
  epoch = signOutEpoch,
  { force = false } = {},
): Promise<boolean> {
  if (epoch !== signOutEpoch) return Promise.resolve(false);
  const key = intercomIdentityKey(identity);
  if (inFlight) {
    if (inFlight.key === key) {
      const age = Date.now() - inFlight.attempt.startedAt;
      if (age < IDENTIFY_ABANDON_MS) return inFlight.result;
      Logger.warn('[useIntercomIdentity] abandoning a stalled identify');
    }
    inFlight.attempt.abandoned = true;
  }
  attemptCount += 1;
  const attempt = { startedAt: Date.now(), signOutEpoch: epoch, abandoned: false };
  const result = runSync(identity, key, attempt, force).finally(() => {
    if (inFlight?.attempt === attempt) inFlight = null;
  });
  inFlight = { key, attempt, result };
  return result;
}

/** Logs the student in afresh, whatever the messenger was last told. */
export const resyncIntercomSession = (identity: IntercomIdentity, epoch: number) =>
  syncIntercomIdentity(identity, epoch, { force: true });
