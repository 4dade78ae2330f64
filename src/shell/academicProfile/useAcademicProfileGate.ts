import { useEffect } from 'react';
import { usePrimingStore } from '@/services/permissions/primingStore';

/** The second launch gate. There is no yearly confirmation to ask for yet, so it never holds the start. */
export function useAcademicProfileGate(isReady: boolean): void {
  useEffect(() => {
    if (isReady) usePrimingStore.getState().setAcademicGateSettled(true);
  }, [isReady]);
}
