import { onSessionEnd } from '@/api/session/sessionEnd';
import type { UserInfo } from './userService';

// A student is asked for a missing phone number once per start of the app: while signing up, or at
// launch. Whichever comes first settles it for the other.
let askedUserId: UserInfo['id'] | null = null;
let isDeclined = false;

export function markPhoneAsked(userId: UserInfo['id']): void {
  askedUserId = userId;
}

/** No number is due, or nobody can tell. */
export function markPhoneAskDeclined(): void {
  isDeclined = true;
}

export const wasPhoneAskedThisProcess = (userId: UserInfo['id']): boolean => userId === askedUserId;

export const isPhoneAskSettled = (): boolean => isDeclined || askedUserId !== null;

export function resetPhoneAskSession(): void {
  askedUserId = null;
  isDeclined = false;
}

onSessionEnd('phone question', resetPhoneAskSession);

let phoneAskRelease: (() => void) | undefined;

/** Keeps what ends the priming reservation of the question at launch, until the question is over. */
export function holdPhoneAskReservation(release: () => void): void {
  phoneAskRelease = release;
}

export function releasePhoneAskReservation(): void {
  phoneAskRelease?.();
  phoneAskRelease = undefined;
}
