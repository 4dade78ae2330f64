import { useMountEffect } from '@/utils/react/useMountEffect';
import { runLegacySessionCarryOver } from './legacyCarryOver/carryOver';
import { flushPendingCarryOverEvent } from './legacyCarryOver/event';

/** Signs in a student whom the earlier app on this device had signed in. */
export function useLegacySessionCarryOver(): void {
  useMountEffect(() => {
    flushPendingCarryOverEvent();
    void runLegacySessionCarryOver();
  });
}
