import { toDeviceTime } from '@/api/serverClock';

const FALLBACK_RESEND_MS = 2 * 60_000;
const FROZEN_FALLBACK_WAIT_SEC = 60;

/** A new code can be sent once the last one has expired. */
export function resendAvailableAtFrom(otpExpiry: string): number {
  const expiry = Date.parse(otpExpiry);
  return Number.isNaN(expiry) ? Date.now() + FALLBACK_RESEND_MS : toDeviceTime(expiry);
}

export const frozenUntilFrom = (retryAfterSec: number | undefined): number =>
  Date.now() + (retryAfterSec || FROZEN_FALLBACK_WAIT_SEC) * 1000;
