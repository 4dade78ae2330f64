import { onSessionEnd } from '@/api/session/sessionEnd';

// A student is asked for a missing phone number once per start of the app: while signing up, or at
// launch. Whichever comes first settles it for the other.
let isAsked = false;
let isDeclined = false;

export function markPhoneAsked(): void {
  isAsked = true;
}

/** No number is due, or nobody can tell. */
export function markPhoneAskDeclined(): void {
  isDeclined = true;
}

export const isPhoneAskSettled = (): boolean => isAsked || isDeclined;

export function resetPhoneAskSession(): void {
  isAsked = false;
  isDeclined = false;
}

let phoneAskRelease: (() => void) | undefined;

/** Keeps what ends the priming reservation of the question at launch, until the question is over. */
export function holdPhoneAskReservation(release: () => void): void {
  phoneAskRelease = release;
}

export function releasePhoneAskReservation(): void {
  phoneAskRelease?.();
  phoneAskRelease = undefined;
}

onSessionEnd('phone question', () => {
  resetPhoneAskSession();
  releasePhoneAskReservation();
});
