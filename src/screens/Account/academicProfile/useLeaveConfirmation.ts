import { useCallback } from 'react';
import { useLeaveFlow } from '@/components/navigation/useLeaveFlow';
import {
  markAcademicProfileConfirmed,
  releaseAcademicProfileHold,
} from '@/services/academicProfile/confirmationGate';
import { noteNativeDismiss, SHEET_DISMISS_SETTLE_MS } from '@/services/permissions/primingStore';
import { runAfterIdle } from '@/utils/runAfterIdle';

/** Opens the app to the student. What waits for the confirmation goes on once it is out of sight. */
export function useLeaveConfirmation(): () => void {
  const leave = useLeaveFlow();
  return useCallback(() => {
    markAcademicProfileConfirmed();
    leave();
    noteNativeDismiss();
    runAfterIdle(() => setTimeout(releaseAcademicProfileHold, SHEET_DISMISS_SETTLE_MS));
  }, [leave]);
}
