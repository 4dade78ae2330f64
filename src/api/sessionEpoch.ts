let epoch = 0;

/**
 * Counts the sessions of this process. Work begun for the signed-in student reads it first and
 * drops its result when it has changed by the time the work ends.
 */
export function getSessionEpoch(): number {
  return epoch;
}

/** Called by the sign-out cascade alone. */
export function bumpSessionEpoch(): void {
  epoch += 1;
}
