import { useCallback, useRef } from 'react';
import { watchSession } from '@/api/sessionEpoch';
import type { CounselingCoach } from '@/data/coaching/counselingRecords';
import { useOnboardingChecklist } from '@/data/coaching/onboardingChecklist';
import { useMatchCoach } from '@/data/coaching/useMatchCoach';
import { useMountEffect } from '@/utils/react/useMountEffect';

export type MatchingPhase = 'matching' | 'matched' | 'noCoach' | 'failed';

export function resolveMatchingState(
  status: 'idle' | 'pending' | 'success' | 'error',
  coach: CounselingCoach | null | undefined,
): MatchingPhase {
  if (status === 'error') return 'failed';
  if (status !== 'success') return 'matching';
  return coach ? 'matched' : 'noCoach';
}

/** Asks for a coach as soon as the screen opens, and again when the student wants to. */
export function useCoachMatching() {
  const { setChecklist } = useOnboardingChecklist();
  const { mutateAsync, reset, status, data } = useMatchCoach();
  const isRunning = useRef(false);

  const run = useCallback(async () => {
    if (isRunning.current) return;
    isRunning.current = true;
    const isSameSession = watchSession();
    try {
      const checklist = await mutateAsync();
      if (isSameSession()) setChecklist(checklist);
    } catch {
      // The phase tells of it.
    } finally {
      isRunning.current = false;
    }
  }, [mutateAsync, setChecklist]);
  useMountEffect(() => void run());

  const retry = () => {
    reset();
    void run();
  };
  return { phase: resolveMatchingState(status, data?.coach), isBusy: status === 'pending', retry };
}
