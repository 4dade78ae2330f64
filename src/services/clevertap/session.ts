import { loadSdk } from '@/platform/crm';
import { Logger } from '@/utils/logger';
import { appStorage } from '@/utils/storage';
import { type CleverTapIdentity, cleverTapIdentityKey } from './attributes';

export interface CleverTapSessionListener {
  /** The CRM now knows the signed-in student. */
  onSynced: () => void;
  /** The student signed out. */
  onEnded: () => void;
}

const SUPPRESSED_MARKER = 'clevertap-emission-suppressed';
const IDENTIFIED_MARKER = 'clevertap-profile-identified';

const hasMarker = (key: string) => appStorage.getItem(key) === '1';

const setMarker = (key: string, present: boolean) => {
  try {
    if (present) appStorage.setItem(key, '1');
    else appStorage.removeItem(key);
  } catch {
    // The copies in memory hold for this run.
  }
};

const readSuppression = () => {
  try {
    return hasMarker(SUPPRESSED_MARKER);
  } catch {
    return false;
  }
};

let synced: { userId: string; key: string } | null = null;
let sessionEpoch = 0;
let optInPending = false;
let suppressed = readSuppression();
let listener: CleverTapSessionListener | null = null;

export const isCleverTapIdentified = () => synced !== null;
export const getCleverTapIdentifiedUserId = () => synced?.userId ?? null;
export const isCleverTapOptInPending = () => optInPending;
export const getCleverTapSessionEpoch = () => sessionEpoch;
/** While true nothing may reach the CRM: the last student has signed out. */
export const isEmissionSuppressed = () => suppressed;

export const setCleverTapSessionListener = (next: CleverTapSessionListener) => {
  listener = next;
};

/** Whether a CRM login of this or an earlier run has not been ended; a failed read counts as yes. */
export const wasCleverTapIdentified = () => {
  try {
    return hasMarker(IDENTIFIED_MARKER);
  } catch {
    return true;
  }
};

const setSuppressed = (value: boolean) => {
  suppressed = value;
  setMarker(SUPPRESSED_MARKER, value);
};

type Sdk = NonNullable<ReturnType<typeof loadSdk>>;

const liftOptOut = (sdk: Sdk, identity: CleverTapIdentity) => {
  try {
    sdk.setOptOut(false, true);
    sdk.profileSet(identity.profile);
    optInPending = false;
  } catch (error) {
    optInPending = true;
    Logger.warn('[useCleverTapIdentity] tracking opt-in failed; will retry (non-fatal)', error);
  }
};

/** Tells the CRM who is signed in; true when it knows by now. */
export function syncCleverTapIdentity(identity: CleverTapIdentity): boolean {
  const key = cleverTapIdentityKey(identity);
  const sdk = loadSdk();
  if (synced?.userId === identity.userId && synced.key === key) {
    if (optInPending && sdk) liftOptOut(sdk, identity);
    listener?.onSynced();
    return true;
  }
  if (!sdk) return false;
  try {
    if (synced?.userId === identity.userId) {
      sdk.profileSet(identity.profile);
    } else {
      sdk.onUserLogin(identity.profile);
      setMarker(IDENTIFIED_MARKER, true);
      liftOptOut(sdk, identity);
      setSuppressed(false);
    }
  } catch (error) {
    Logger.warn('[useCleverTapIdentity] identify failed (non-fatal)', error);
    return false;
  }
  synced = { userId: identity.userId, key };
  listener?.onSynced();
  return true;
}

/** Signs the student out of the CRM and keeps it silent until the next login. */
export function endCleverTapSession(): void {
  setSuppressed(true);
  setMarker(IDENTIFIED_MARKER, false);
  synced = null;
  sessionEpoch += 1;
  optInPending = false;
  listener?.onEnded();

  const sdk = loadSdk();
  if (!sdk) return;
  try {
    sdk.profileSet({ logged_in: false });
  } catch (error) {
    Logger.warn('[useCleverTapIdentity] sign-out push failed (non-fatal)', error);
  }
  try {
    sdk.setOptOut(true, false);
  } catch (error) {
    Logger.warn('[useCleverTapIdentity] sign-out opt-out failed (non-fatal)', error);
  }
}
