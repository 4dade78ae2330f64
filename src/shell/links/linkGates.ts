import { useRootNavigationState, useSegments } from 'expo-router';
import { useAuthStore } from '@/api/session/authStore';
import { isSignedIn } from '@/api/session/sessionState';
import { useNavigationLockHeld, useNavigationLockStore } from '@/data/app/navigationLockStore';
import {
  selectLaunchInterstitialClear,
  usePrimingStore,
} from '@/services/permissions/primingStore';

export const areInterstitialsClear = () =>
  selectLaunchInterstitialClear(usePrimingStore.getState());

/** Nothing stands in front of the signed-in student that a link must not take away. */
export function gatesClear(): boolean {
  return (
    isSignedIn() && areInterstitialsClear() && useNavigationLockStore.getState().heldCount === 0
  );
}

/** The same for a component, which also knows whether the student has arrived in the app. */
export function useCanOpenLinks(): boolean {
  const isNavigatorReady = useRootNavigationState()?.key !== undefined;
  const segments: string[] = useSegments();
  const isStudentSignedIn = useAuthStore((state) => state.isHydrated && state.isAuthenticated);
  const isClear = usePrimingStore(selectLaunchInterstitialClear);
  const isLocked = useNavigationLockHeld();
  return isNavigatorReady && isStudentSignedIn && segments[0] === '(app)' && isClear && !isLocked;
}
