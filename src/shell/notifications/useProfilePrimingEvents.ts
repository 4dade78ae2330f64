import { useEffect, useRef } from 'react';
import {
  PERMISSION_PRIMING_ALLOWED,
  PERMISSION_PRIMING_DECLINED,
  PERMISSION_PRIMING_OFFERED,
  PERMISSION_PRIMING_PRESENTED,
  PERMISSION_PRIMING_RESOLVED,
  type PrimingProperties,
  reportPriming,
} from '@/services/permissions';
import type { KnownPermissionState } from '@/services/permissions/types';
import { useMountEffect } from '@/utils/react/useMountEffect';

const report = (event: string, properties?: Pick<PrimingProperties, 'outcome' | 'elapsed_ms'>) =>
  reportPriming(event, { permission: 'notifications', entry_point: 'profile', ...properties });

/** Reports how the student came through the notification screen of the profile. */
export function useProfilePrimingEvents(status: KnownPermissionState | null, failed: boolean) {
  const presentedFace = useRef<'requestable' | 'blocked'>(undefined);
  const hasAnswered = useRef(false);

  useMountEffect(() => {
    report(PERMISSION_PRIMING_OFFERED);
    return () => {
      const hasDeclined = presentedFace.current === 'requestable' && !hasAnswered.current;
      if (hasDeclined) report(PERMISSION_PRIMING_DECLINED);
    };
  });

  useEffect(() => {
    if (status === 'granted') hasAnswered.current = true;
    if (failed || status === null || status === 'granted' || presentedFace.current) return;
    presentedFace.current = status;
    report(PERMISSION_PRIMING_PRESENTED);
  }, [status, failed]);

  return {
    reportAllowed: () => {
      hasAnswered.current = true;
      report(PERMISSION_PRIMING_ALLOWED);
    },
    reportResolved: (answer: KnownPermissionState, elapsedMs: number) =>
      report(PERMISSION_PRIMING_RESOLVED, {
        outcome: answer === 'granted' ? 'granted' : 'denied',
        elapsed_ms: elapsedMs,
      }),
  };
}
