import { useNavigationContainerRef } from 'expo-router';
import { useEffect } from 'react';
import { useRootState } from '@/components/navigation/useRootState';
import {
  noteFlowLanded,
  recoverLostFlow,
  selectIsPageOpening,
  useConfirmationGate,
} from '@/services/academicProfile/confirmationGate';
import { usePrimingStore } from '@/services/permissions/primingStore';
import { readFocusedRootRoute } from '@/shell/launch/rootRoute';
import { runAfterIdle } from '@/utils/runAfterIdle';

/** The root stack's route for the yearly confirmation. */
export const FLOW_ROOT_ROUTE = 'academic-profile-confirmation';

export const FLOW_LAND_TIMEOUT_MS = 1500;

/**
 * Sees to it that what the gate has opened comes to the front and stays until the student has done
 * with it. The launch cover goes once it stands beneath.
 */
export function useAcademicFlowLanded(): void {
  const container = useNavigationContainerRef();
  const isAwaited = useConfirmationGate(selectIsPageOpening);
  const hasLanded = useConfirmationGate((state) => state.hasLanded);
  const root = readFocusedRootRoute(useRootState());
  const isInFront = root?.name === FLOW_ROOT_ROUTE;
  const isGone = root !== null && !root.routeNames.includes(FLOW_ROOT_ROUTE);

  const isLost = hasLanded && isGone;
  useEffect(() => {
    if (isLost) recoverLostFlow();
  }, [isLost]);

  useEffect(() => {
    if (!isAwaited) return;
    if (isInFront) return noteFlowLanded();
    const timer = setTimeout(() => {
      const state = container.isReady() ? container.getRootState() : undefined;
      const isThere = readFocusedRootRoute(state)?.name === FLOW_ROOT_ROUTE;
      if (isThere) noteFlowLanded();
      else recoverLostFlow();
    }, FLOW_LAND_TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [isAwaited, isInFront, container]);

  useEffect(() => {
    if (!hasLanded) return;
    const { cancel } = runAfterIdle(() => usePrimingStore.getState().setAcademicGateSettled(true));
    return cancel;
  }, [hasLanded]);
}
