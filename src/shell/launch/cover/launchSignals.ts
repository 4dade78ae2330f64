import { type ProfileLoadFailure, profileLoadFailure } from '@/data/account/profileLoadFailure';

export type AppInitSignals = {
  navKey: string | undefined;
  isHydrated: boolean;
  isCountryDetected: boolean;
  isCacheRestored: boolean;
  isAuthenticated: boolean;
  isRestoringSession: boolean;
  isCarryingOverSession: boolean;
  hasUser: boolean;
  isUserLoading: boolean;
  isUserError: boolean;
  userError: unknown;
  isTabConfigReady: boolean;
};

/**
 * Why the signed-in student's profile is missing; null while it is there or on its way, also from
 * the device.
 */
export function launchProfileFailure(
  signals: AppInitSignals,
  isOnline: boolean,
): ProfileLoadFailure {
  const { isAuthenticated, isCacheRestored, hasUser, isUserLoading } = signals;
  if (!isAuthenticated || !isCacheRestored || hasUser || isUserLoading) return null;
  if (signals.isUserError) return profileLoadFailure(signals.userError);
  return isOnline ? null : 'offline';
}

/** Whether everything that the first screen stands on is there. */
export function isLaunchSpineReady(signals: AppInitSignals, isOnline: boolean): boolean {
  const isAppReady =
    signals.navKey !== undefined &&
    signals.isHydrated &&
    signals.isCountryDetected &&
    signals.isCacheRestored &&
    !signals.isRestoringSession &&
    !signals.isCarryingOverSession;
  if (!isAppReady) return false;
  if (!signals.isAuthenticated) return true;
  if (launchProfileFailure(signals, isOnline) !== null) return false;
  if (!signals.hasUser && signals.isUserLoading) return false;
  if (!isOnline) return true;
  const hasReadUser = signals.isUserError || (signals.hasUser && !signals.isUserLoading);
  return hasReadUser && signals.isTabConfigReady;
}
