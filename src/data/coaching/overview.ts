import { useQuery } from '@tanstack/react-query';
import { useEffect } from 'react';
import { RETRY_CONFIG } from '@/api/config';
import { kept } from '@/api/queryPersistence';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import type { Translate } from '@/localization';
import { useNetworkState } from '@/utils/react/useNetworkState';
import { coachingKeys } from './coachingKeys';
import { fetchCounselingOverview } from './counselingService';
import { isOnboardingComplete, onboardingChecklistQuery } from './onboardingChecklist';
import { summaryPollInterval } from './sessionFormat';

const NOTHING_UNAVAILABLE: readonly string[] = [];

/** Everything that the coaching hub and its screens know of the student's coaching. */
export function useCoachingOverview() {
  const isSignedIn = useIsSignedIn();
  const { isOnline } = useNetworkState();
  const overview = useQuery({
    ...RETRY_CONFIG,
    queryKey: coachingKeys.overview(),
    queryFn: fetchCounselingOverview,
    enabled: isSignedIn,
    refetchInterval: ({ state }) => {
      const session = state.data?.last_session;
      return session ? summaryPollInterval([session]) : false;
    },
    ...kept,
  });
  const checklist = useQuery({ ...onboardingChecklistQuery, enabled: false });

  const { data, refetch } = overview;
  const isPaused = overview.fetchStatus === 'paused';
  const onboardingCompleted = data?.onboarding_completed === true;
  const checklistCompleted = isOnboardingComplete(checklist.data);
  // Asking the student to begin anew would be wrong: the next overview will know better.
  const lagsBehindChecklist =
    overview.isSuccess &&
    !onboardingCompleted &&
    checklistCompleted &&
    overview.dataUpdatedAt < checklist.dataUpdatedAt &&
    !isPaused &&
    isOnline;
  useEffect(() => {
    if (lagsBehindChecklist) void refetch({ cancelRefetch: false });
  }, [lagsBehindChecklist, refetch]);

  return {
    coach: data?.coach ?? null,
    upcoming: data?.upcoming ?? null,
    tasks: data?.tasks ?? null,
    lastSession: data?.last_session ?? null,
    resources: data?.resources ?? null,
    season: data?.season ?? null,
    attendance: data?.attendance ?? null,
    homework: data?.homework ?? null,
    /** Names of the blocks that the server could not make. */
    unavailable: data?.unavailable ?? NOTHING_UNAVAILABLE,
    status: lagsBehindChecklist ? ('pending' as const) : overview.status,
    onboardingCompleted,
    checklistCompleted,
    isPaused,
    error: overview.error,
    refetch,
    hasData: data !== undefined,
    dataUpdatedAt: overview.dataUpdatedAt,
    errorUpdatedAt: overview.errorUpdatedAt,
  };
}

const MAJORS = new Map([
  ['pdr', 'v3.coaching.overview.coach.major.pdr'],
  ['psychologist', 'v3.coaching.overview.coach.major.psychologist'],
] as const);

/** What the coach is by profession, where the app has a word for it. */
export function coachMajorLabel(major: string | null, t: Translate): string | undefined {
  const key = new Map<string | null, Parameters<Translate>[0]>(MAJORS).get(major);
  return key && t(key);
}

export function unreadBadgeText(count: number | null | undefined): string | undefined {
  if (!count || count < 0) return undefined;
  return count > 9 ? '9+' : String(count);
}
