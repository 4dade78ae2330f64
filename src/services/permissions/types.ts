import type { PermissionKind } from '@/platform/permissions';

export type { PermissionKind };

/**
 * "requestable": the system may still show its dialog. "blocked": only the system settings can
 * grant it. "unknown": not read yet, or reading failed.
 */
export type PermissionState = 'granted' | 'requestable' | 'blocked' | 'unknown';
export type KnownPermissionState = Exclude<PermissionState, 'unknown'>;

export type PermissionRequestResult = { outcome: 'granted' | 'denied' };
