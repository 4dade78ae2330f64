/** The statuses in which the messaging service may deliver notifications. */
const GRANTED_STATUSES: ReadonlySet<number> = new Set([
  1, // authorized
  2, // provisional
  3, // ephemeral
]);

export function isGranted(authorizationStatus: number): boolean {
  return GRANTED_STATUSES.has(authorizationStatus);
}

const listeners = new Set<() => void>();

export function onNotificationPermissionGranted(listener: () => void): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

export function announceNotificationPermissionGranted(): void {
  for (const listener of [...listeners]) listener();
}
