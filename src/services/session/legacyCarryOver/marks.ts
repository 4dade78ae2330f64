import { appStorage } from '@/utils/storage';
import { clearLegacyToken } from './legacyToken';

/** Tries over all starts of the app. */
export const MAX_ATTEMPTS = 3;

const DONE_KEY = 'legacy-carryover-done';
const ATTEMPTS_KEY = 'legacy-carryover-attempts';

export const isCarryOverDone = (): boolean => Boolean(appStorage.getItem(DONE_KEY));

export const markCarryOverDone = (): void => appStorage.setItem(DONE_KEY, '1');

/** Ends the carry-over on this device for good. */
export function retireLegacyToken(): void {
  markCarryOverDone();
  clearLegacyToken();
}

export const countAttempts = (): number => Number(appStorage.getItem(ATTEMPTS_KEY)) || 0;

/** Counted before it begins, so that a try cut short by the app's end counts too. */
export function beginAttempt(): number {
  const attempt = countAttempts() + 1;
  appStorage.setItem(ATTEMPTS_KEY, String(attempt));
  return attempt;
}
