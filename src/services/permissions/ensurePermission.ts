import { router } from 'expo-router';
import { onSignOut } from '@/api/session/sessionState';
import { Logger } from '@/utils/logger';
import {
  PERMISSION_PRIMING_OFFERED,
  PERMISSION_PRIMING_RESOLVED,
  reportPriming,
} from './primingEvents';
import { type PrimingRequest, usePrimingStore } from './primingStore';
import { readPermission } from './readPermission';
import { requestPermission } from './requestPermission';
import type { PermissionKind } from './types';

export interface PrimingOptions {
  /** Replaces the label of the second button once the permission is refused. */
  refusedDismissLabel?: string;
  /** Runs after the student has left the refused face by that button. */
  onRefusedDismiss?: () => void;
}

export const primingRouteFor = (kind: PermissionKind) =>
  kind === 'tracking' ? '/tracking-priming' : '/permission-priming';

/** A request that fails lets the caller go on and meet the system's own handling. */
async function requestDirectly(kind: PermissionKind, entryPoint: string): Promise<boolean> {
  try {
    const { outcome } = await requestPermission(kind);
    reportPriming(PERMISSION_PRIMING_RESOLVED, {
      permission: kind,
      entry_point: entryPoint,
      outcome,
    });
    return outcome === 'granted';
  } catch (error) {
    Logger.warn(`[permissions] request failed for ${kind}; falling through`, error);
    return true;
  }
}

/** Asks on the sheet. A session that ends answers for a sheet that never came up. */
function askOnSheet(request: Omit<PrimingRequest, 'resolve'>): Promise<boolean> {
  return new Promise((settle) => {
    const stopWatching = onSignOut(() => usePrimingStore.getState().settle(false));
    const resolve = (answer: boolean | Promise<boolean>) => {
      stopWatching();
      settle(answer);
    };
    usePrimingStore.getState().open({ ...request, resolve });
    try {
      router.push(primingRouteFor(request.kind));
    } catch (error) {
      const warning = `[permissions] priming route unavailable for ${request.kind}; requesting directly`;
      Logger.warn(warning, error);
      usePrimingStore.setState({ pending: null });
      resolve(requestDirectly(request.kind, request.entryPoint));
    }
  });
}

let isInFlight = false;

/**
 * The one way for a feature to get a permission: explains it first where the system would ask.
 * Resolves whether the feature may go on; at once with false while another permission is asked for.
 */
export async function ensurePermission(
  kind: PermissionKind,
  entryPoint: string,
  options: PrimingOptions = {},
): Promise<boolean> {
  const priming = usePrimingStore.getState();
  if (priming.pending || isInFlight) return false;
  isInFlight = true;
  const release = priming.reserve();
  try {
    reportPriming(PERMISSION_PRIMING_OFFERED, { permission: kind, entry_point: entryPoint });
    const state = await readPermission(kind);
    if (state === 'granted') return true;
    if (state === 'unknown') return await requestDirectly(kind, entryPoint);
    const face = state === 'blocked' ? 'refused' : 'explain';
    // Not awaited: once the sheet is on its way, its pending request keeps other calls out.
    return askOnSheet({ kind, entryPoint, face, ...options });
  } finally {
    isInFlight = false;
    release();
  }
}
