import { onSessionEnd } from '@/api/session/sessionEnd';

// A student is asked for a missing phone number once per start of the app: while signing up, or at
// launch. Whichever comes first settles it for the other, also when no number is due.
let isSettled = false;

export const isPhoneAskSettled = (): boolean => isSettled;

export function settlePhoneAsk(): void {
  isSettled = true;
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
  isSettled = false;
  releasePhoneAskReservation();
});
