import type {
  PushAttemptRecord,
  PushRegistrationRecord,
} from '@/services/notifications/pushRegistrationRecord';
import type { KnownPermissionState } from '@/services/permissions/types';
import { ageOf } from './ageOf';

const PERMISSIONS: Record<KnownPermissionState, string> = {
  granted: 'Granted',
  requestable: 'Not requested',
  blocked: 'Blocked',
};

export const describePermission = (state: KnownPermissionState): string => PERMISSIONS[state];

export type Registration = 'No' | 'Stale' | 'Yes';

export function describeRegistration(
  record: PushRegistrationRecord | null,
  currentToken: string | null,
): Registration {
  if (!record) return 'No';
  return record.fcmToken === currentToken ? 'Yes' : 'Stale';
}

const REGISTRATION_SOURCES: Record<Registration, string> = {
  No: 'PUT /accounts/devices/ has not succeeded on this device',
  Stale: 'The server holds an older token than this device',
  Yes: "This device's stored record — not verified against the server",
};

export const describeRegistrationSource = (registration: Registration | null) =>
  registration ? REGISTRATION_SOURCES[registration] : undefined;

function outcomeText({ outcome, status }: PushAttemptRecord): string {
  if (outcome === 'success') return 'Success';
  if (outcome === 'transport') return status === 408 ? 'Timed out' : 'Transport failure';
  if (outcome === 'unproven') return 'Unproven 2xx';
  return `HTTP ${status ?? '?'}`;
}

function sourceText({ simulated }: PushAttemptRecord): string | null {
  if (typeof simulated !== 'boolean') return 'provenance unknown';
  return simulated ? 'simulated' : null;
}

/** The last registration as a value, whether that is a failure, and what else is known of it. */
export function describeLastAttempt(attempt: PushAttemptRecord | null) {
  if (!attempt) {
    return { value: null, failed: false, details: 'No registration attempt this install' };
  }
  const at = Date.parse(attempt.at);
  const details = [attempt.trigger, Number.isNaN(at) ? attempt.at : ageOf(at), sourceText(attempt)];
  return {
    value: outcomeText(attempt),
    failed: attempt.outcome !== 'success',
    details: details.filter(Boolean).join(' · '),
  };
}
