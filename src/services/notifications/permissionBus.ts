import { createSignal } from '@/utils/signal';

/** The statuses in which the messaging service may deliver notifications. */
const GRANTED_STATUSES: ReadonlySet<number> = new Set([
  1, // authorized
  2, // provisional
  3, // ephemeral
]);

export function isGranted(authorizationStatus: number): boolean {
  return GRANTED_STATUSES.has(authorizationStatus);
}

export const {
  subscribe: onNotificationPermissionGranted,
  notify: announceNotificationPermissionGranted,
} = createSignal();
