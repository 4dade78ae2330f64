import { useEffect, useState } from 'react';
import { Easing, type SharedValue, useSharedValue, withTiming } from 'react-native-reanimated';
import { useAwaitedScreens } from '@/components/navigation/featureScreens';
import type { ProfileLoadFailure } from '@/data/account/profileLoadFailure';
import {
  selectIsPageOpening,
  useConfirmationGate,
} from '@/services/academicProfile/confirmationGate';
import { usePrimingStore } from '@/services/permissions/primingStore';
import { useNetworkState } from '@/utils/react/useNetworkState';
import { useSyncedRef } from '@/utils/react/useSyncedRef';
import { type CoverTimer, FIRST_COVER, next } from './coverPhase';
import { type AppInitSignals, isLaunchSpineReady, launchProfileFailure } from './launchSignals';

/** The longest that the launch gates may hold the cover once everything else is there. */
export const LAUNCH_GATE_HOLD_BUDGET_MS = 2000;
// A busy browser's first frame is older than the fade: the usual easing, which is the same on both
// sides of its start, would show the app for a moment.
const FADE = { duration: 300, easing: Easing.linear };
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

/** Calls back when the time has run out; it begins anew whenever it is asked for again. */
function useTimer(isRunning: boolean, ms: number, onEnd: () => void): void {
  const latest = useSyncedRef(onEnd);
  useEffect(() => {
    if (!isRunning) return;
    const timer = setTimeout(() => latest.current(), ms);
    return () => clearTimeout(timer);
  }, [isRunning, ms, latest]);
}

/** Decides when the launch cover leaves, and when it comes back: see the README of the launch. */
export function useAppInitDismissal(signals: AppInitSignals): AppInitDismissal {
  const { isOnline } = useNetworkState();
  const launchGateSettled = usePrimingStore((state) => state.launchGateSettled);
  const academicGateSettled = usePrimingStore((state) => state.academicGateSettled);
  const isTrackingPending = usePrimingStore((state) => state.pending?.kind === 'tracking');
  const isPageOpening = useConfirmationGate(selectIsPageOpening);

  const { navKey, isAuthenticated, isRestoringSession } = signals;
  const failure = launchProfileFailure(signals, isOnline);
  const profileLoadFailed = failure !== null;
  const isSpineReady = isLaunchSpineReady(signals, isOnline);
  const areGatesSettled = !isAuthenticated || (launchGateSettled && academicGateSettled);

  const isScreenAwaited = useAwaitedScreens((count) => count > 0);

  const [lastCover, setCover] = useState(FIRST_COVER);
  const cover = next(lastCover, {
    isSignedIn: isAuthenticated,
    isRestoringSession,
    hasProfileFailed: profileLoadFailed,
    isSpineReady,
    areGatesSettled,
    isScreenAwaited,
  });
  if (cover !== lastCover) setCover(cover);
  const { phase, isHoldSpent } = cover;
  const end = (timer: CoverTimer) => () => setCover((current) => next(current, timer));

  // What a gate shows counts no time: without the cover the tabs would be seen for a moment.
  const isGateShowing = isTrackingPending || isPageOpening;
  const isHeldByGates = isSpineReady && !areGatesSettled && !isHoldSpent && !isGateShowing;
  useTimer(isHeldByGates, LAUNCH_GATE_HOLD_BUDGET_MS, end('hold'));
  useTimer(phase === 'fading' && isSpineReady, DISMISS_AFTER_MS, end('fade'));
  const isAwaitingFirstUser = isAuthenticated && !signals.hasUser && signals.isUserLoading;
  const mayBeForced =
    navKey !== undefined &&
    phase !== 'gone' &&
    !profileLoadFailed &&
    !isAwaitingFirstUser &&
    !isScreenAwaited;
  useTimer(mayBeForced, FORCED_DISMISSAL_MS, end('launch'));

  const initOpacity = useSharedValue(1);
  const isCoverVisible = phase === 'covering';
  useEffect(() => {
    initOpacity.value = isCoverVisible ? 1 : withTiming(0, FADE);
    usePrimingStore.getState().setLaunchCoverVisible(isCoverVisible);
  }, [isCoverVisible, initOpacity]);

  const isInitDismissed = phase === 'gone';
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
