export { ensurePermission, type PrimingOptions, primingRouteFor } from './ensurePermission';
export {
  ACADEMIC_PROFILE_GATE_FLAG,
  isAcademicProfileGateEnabled,
  isFlagEnabled,
} from './featureFlags';
export { NO_DIALOG_ELAPSED_MS } from './noDialog';
export { onForeground } from './onForeground';
export { openSettings } from './openSettings';
export * from './primingEvents';
export { readPermission } from './readPermission';
export { requestPermission } from './requestPermission';
export { isTrackingGateEnabled, readTrackingGateEnabled, TRACKING_GATE_FLAG } from './trackingGate';
export type { PermissionKind, PermissionRequestResult, PermissionState } from './types';
export { usePermissionState } from './usePermissionState';
export { useTrackingGate } from './useTrackingGate';
