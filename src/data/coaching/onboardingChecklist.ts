import { type QueryClient, useQuery, useQueryClient } from '@tanstack/react-query';
import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { RETRY_CONFIG } from '@/api/config';
import { kept } from '@/api/queryPersistence';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import { coachingKeys } from './coachingKeys';
import type { OnboardingChecklist } from './counselingRecords';
import { fetchCounselingOnboardingChecklist } from './counselingService';

export const onboardingChecklistQuery = {
  ...RETRY_CONFIG,
  queryKey: coachingKeys.onboardingChecklist(),
  queryFn: fetchCounselingOnboardingChecklist,
  ...kept,
} as const;

/** The student has answered everything and has a coach. */
export const isOnboardingComplete = (checklist: OnboardingChecklist | null | undefined): boolean =>
  checklist?.onboarding_completed === true && checklist.coach !== null;

/**
 * Takes over the checklist that the server gave back for a change. Reads that began before it would
 * bring the old one.
 */
export function setOnboardingChecklist(queryClient: QueryClient, checklist: OnboardingChecklist) {
  const { queryKey } = onboardingChecklistQuery;
  void queryClient.cancelQueries({ queryKey });
  queryClient.setQueryData(queryKey, checklist);
}

/** What the student has to do before coaching begins; read again whenever the screen is in front. */
export function useOnboardingChecklist() {
  const queryClient = useQueryClient();
  const isSignedIn = useIsSignedIn();
  const { data, status, fetchStatus, refetch } = useQuery({
    ...onboardingChecklistQuery,
    enabled: isSignedIn,
  });

  useFocusEffect(
    useCallback(() => {
      if (isSignedIn) void refetch({ cancelRefetch: false });
    }, [isSignedIn, refetch]),
  );

  const setChecklist = useCallback(
    (checklist: OnboardingChecklist) => setOnboardingChecklist(queryClient, checklist),
    [queryClient],
  );
  return {
    checklist: data ?? null,
    status,
    isPaused: fetchStatus === 'paused',
    refetch,
    setChecklist,
  };
}
