import { reportTrack } from '@/services/analytics/report';
import type { PermissionKind } from './types';

export const PERMISSION_PRIMING_OFFERED = 'Permission Priming Offered';
export const PERMISSION_PRIMING_PRESENTED = 'Permission Priming Presented';
export const PERMISSION_PRIMING_ALLOWED = 'Permission Priming Allowed';
export const PERMISSION_PRIMING_DECLINED = 'Permission Priming Declined';
export const PERMISSION_PRIMING_RESOLVED = 'Permission Priming Resolved';

export interface PrimingProperties {
  permission: PermissionKind;
  /** The place that asked. */
  entry_point: string;
  outcome?: 'granted' | 'denied' | 'no_dialog';
  /** From the tap on "Allow" to the system's answer. */
  elapsed_ms?: number;
}

export const reportPriming = (event: string, properties: PrimingProperties): void =>
  reportTrack(event, { ...properties });
