let epoch = 0;

/**
 * Counts the sessions of this process. Work begun for the signed-in student reads it first and
 * drops its result when it has changed by the time the work ends.
 */
export function getSessionEpoch(): number {
  return epoch;
}

/** Gives a function that tells whether the session of this moment still lasts. */
export function watchSession(): () => boolean {
  const begun = epoch;
  return () => epoch === begun;
}

/** Called by the sign-out cascade alone. */
export function bumpSessionEpoch(): void {
  epoch += 1;
}
