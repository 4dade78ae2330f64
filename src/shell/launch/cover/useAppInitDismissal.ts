import { useEffect, useRef, useState } from 'react';
import { type SharedValue, useSharedValue, withTiming } from 'react-native-reanimated';
import type { ProfileLoadFailure } from '@/api/session/accountState';
import { usePrimingStore } from '@/services/permissions/primingStore';
import { useNetworkState } from '@/utils/react/useNetworkState';
import { type AppInitSignals, isLaunchSpineReady, launchProfileFailure } from './launchSignals';

/** The longest that the launch gates may hold the cover once everything else is there. */
export const LAUNCH_GATE_HOLD_BUDGET_MS = 2000;
const FADE_MS = 300;
const DISMISS_AFTER_MS = 350;
const FORCED_DISMISSAL_MS = 15_000;

export type AppInitDismissal = {
  initOpacity: SharedValue<number>;
  isInitDismissed: boolean;
  isCoverVisible: boolean;
  isSpineReady: boolean;
  isGateReady: boolean;
  profileLoadFailed: boolean;
  profileLoadFailure: ProfileLoadFailure;
};

/** Decides when the launch cover leaves, and when it comes back. */
export function useAppInitDismissal(signals: AppInitSignals): AppInitDismissal {
  const { isOnline } = useNetworkState();
  const launchGateSettled = usePrimingStore((state) => state.launchGateSettled);
  const academicGateSettled = usePrimingStore((state) => state.academicGateSettled);
  const isTrackingPending = usePrimingStore((state) => state.pending?.kind === 'tracking');

  const initOpacity = useSharedValue(1);
  const [isInitDismissed, setInitDismissed] = useState(false);
  const [isFading, setFading] = useState(false);
  const [isHoldExpired, setHoldExpired] = useState(false);
  // Unlike the state, it takes no part in deciding when the fade starts over.
  const hasFaded = useRef(false);

  const { navKey, isAuthenticated, isRestoringSession } = signals;
  const failure = launchProfileFailure(signals, isOnline);
  const profileLoadFailed = failure !== null;
  const isSpineReady = isLaunchSpineReady(signals, isOnline);
  const areGatesSettled = !isAuthenticated || (launchGateSettled && academicGateSettled);
  const isAwaitingFirstUser = isAuthenticated && !signals.hasUser && signals.isUserLoading;

  useEffect(() => {
    if (!isAuthenticated) setHoldExpired(false);
  }, [isAuthenticated]);

  const isHeldByGates =
    isSpineReady && isAuthenticated && !areGatesSettled && !isHoldExpired && !isTrackingPending;
  useEffect(() => {
    if (!isHeldByGates) return;
    const timer = setTimeout(() => setHoldExpired(true), LAUNCH_GATE_HOLD_BUDGET_MS);
    return () => clearTimeout(timer);
  }, [isHeldByGates]);

  useEffect(() => {
    if (!isRestoringSession) return;
    initOpacity.value = 1;
    hasFaded.current = false;
    setFading(false);
    setInitDismissed(false);
  }, [isRestoringSession, initOpacity]);

  useEffect(() => {
    if (!profileLoadFailed || isInitDismissed) return;
    initOpacity.value = 1;
    hasFaded.current = false;
    setFading(false);
  }, [profileLoadFailed, isInitDismissed, initOpacity]);

  useEffect(() => {
    if (!isSpineReady || !(hasFaded.current || areGatesSettled || isHoldExpired)) return;
    hasFaded.current = true;
    setFading(true);
    initOpacity.value = withTiming(0, { duration: FADE_MS });
    const timer = setTimeout(() => setInitDismissed(true), DISMISS_AFTER_MS);
    return () => clearTimeout(timer);
  }, [isSpineReady, areGatesSettled, isHoldExpired, initOpacity]);

  const mayBeForced =
    navKey !== undefined && !isInitDismissed && !profileLoadFailed && !isAwaitingFirstUser;
  useEffect(() => {
    if (!mayBeForced) return;
    const timer = setTimeout(() => setInitDismissed(true), FORCED_DISMISSAL_MS);
    return () => clearTimeout(timer);
  }, [mayBeForced]);

  const isCoverVisible = !isInitDismissed && !isFading;
  useEffect(() => {
    usePrimingStore.getState().setLaunchCoverVisible(isCoverVisible);
  }, [isCoverVisible]);

  return {
    initOpacity,
    isInitDismissed,
    isCoverVisible,
    isSpineReady,
    isGateReady: isSpineReady || (isInitDismissed && profileLoadFailed),
    profileLoadFailed,
    profileLoadFailure: failure,
  };
}
