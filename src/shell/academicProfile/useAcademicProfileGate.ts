import { router, useNavigationContainerRef } from 'expo-router';
import { useEffect } from 'react';
import { useAuthStore } from '@/api/session/authStore';
import { useRootState } from '@/components/navigation/useRootState';
import { useUser } from '@/data/account/useUser';
import { useUIStore } from '@/data/app/uiStore';
import { isAcademicProfileGateEnabled } from '@/data/configuration/featureFlags';
import { useLaunchConfigRead } from '@/data/configuration/useLaunchConfigRead';
import {
  beginAcademicProfileConfirmation,
  beginCheckError,
  markAcademicProfileGateDecided,
  useConfirmationGate,
} from '@/services/academicProfile/confirmationGate';
import { selectPrimingBusy, usePrimingStore } from '@/services/permissions/primingStore';
import { isLandingPending, readFocusedRootRoute } from '@/shell/launch/rootRoute';
import { whenFrontIsFree } from '@/shell/launch/whenFrontIsFree';
import { FLOW_ROUTE } from '@/utils/education/confirmation';
import { Logger } from '@/utils/logger';
import { FLOW_ROOT_ROUTE, useAcademicFlowLanded } from './useAcademicFlowLanded';
import { useLaunchUserRead } from './useLaunchUserRead';

export const CHECK_ERROR_ROUTE = `${FLOW_ROUTE}/check-error` as const;

type Finding = 'account-state' | 'check-error' | 'flag-off' | 'not-due' | 'due';

const isDisclaimerUp = ({ vyoDisclaimer }: ReturnType<typeof useUIStore.getState>) =>
  vyoDisclaimer.isOpen && vyoDisclaimer.sheetMounted;

/** Things may have changed since the last render. */
const mayDecide = () =>
  useConfirmationGate.getState().step === 'waiting' && !isDisclaimerUp(useUIStore.getState());

/** The gate holds a student's launch up until it has decided, and nobody else's. */
function useHoldOfSession(): void {
  const isHydrated = useAuthStore((state) => state.isHydrated);
  const isAuthenticated = useAuthStore((state) => state.isAuthenticated);
  useEffect(() => {
    if (!isHydrated) return;
    const isDecided = useConfirmationGate.getState().step === 'decided';
    usePrimingStore.getState().setAcademicGateSettled(!isAuthenticated || isDecided);
  }, [isHydrated, isAuthenticated]);
}

/** What the gate finds as soon as all is known that it decides on. */
function useFinding(isGateReady: boolean, isInitDismissed: boolean): Finding | null {
  const isSignedIn = useAuthStore((state) => state.isHydrated && state.isAuthenticated);
  const isBlocked = useAuthStore((state) => state.accountState !== null);
  const isWaiting = useConfirmationGate(({ step }) => step === 'waiting');
  const isBusy = usePrimingStore(selectPrimingBusy);
  const isFirstGateSettled = usePrimingStore((state) => state.launchGateSettled);
  const isBehindDisclaimer = useUIStore(isDisclaimerUp);
  const isReady = isGateReady && isSignedIn;
  const user = useUser();
  const launchRead = useLaunchUserRead(isReady, user);
  const configuration = useLaunchConfigRead();
  const navigation = useRootState();

  if (!isWaiting || !isReady || isBusy || isBehindDisclaimer) return null;
  if (!navigation?.key || isLandingPending(navigation)) return null;

  const { data, isError, isPaused } = user;
  const isUnreadable = !data && (isError || isPaused);
  const isReading = user.isFetching && !(data && launchRead.deadlinePassed);
  if (user.isLoading || launchRead.waiting || isReading || !configuration.settled) return null;
  if (!isFirstGateSettled && !(isInitDismissed && isUnreadable)) return null;

  if (!data && isBlocked) return 'account-state';
  if (isUnreadable) return 'check-error';
  if (!isAcademicProfileGateEnabled(configuration.config)) return 'flag-off';
  if (!data) return null;
  return data.academic_profile_confirmation_due ? 'due' : 'not-due';
}

/**
 * The second launch gate. Once a year students confirm level, grade, exam and track before they go
 * on; the launch waits until it is known whether the time has come.
 */
export function useAcademicProfileGate(isGateReady: boolean, isInitDismissed = false): void {
  useHoldOfSession();
  useAcademicFlowLanded();
  const finding = useFinding(isGateReady, isInitDismissed);
  const container = useNavigationContainerRef();

  useEffect(() => {
    if (finding === null) return;
    return whenFrontIsFree(mayDecide, () => {
      Logger.log(`[useAcademicProfileGate] ${finding}`);
      if (finding !== 'check-error' && finding !== 'due') return markAcademicProfileGateDecided();

      const root = readFocusedRootRoute(container.getRootState());
      const isNew = !root?.routeNames.includes(FLOW_ROOT_ROUTE);
      if (isNew) router.push(finding === 'due' ? FLOW_ROUTE : CHECK_ERROR_ROUTE);
      if (finding === 'due') beginAcademicProfileConfirmation('launch', isNew);
      else beginCheckError();
    });
  }, [finding, container]);
}
