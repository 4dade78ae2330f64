import type { CounselingOverview } from '@/data/coaching/counselingRecords';

export type CoachingHubViewerState = 'loading' | 'active' | 'onboarding';

/** The overview itself says that coaching is under way. */
export const overviewOpensHub = ({
  onboarding_completed,
  coach,
  unavailable,
}: Pick<CounselingOverview, 'onboarding_completed' | 'unavailable'> & { coach: unknown }) =>
  onboarding_completed && (coach !== null || unavailable.includes('coach'));

type ViewerInput = {
  status: 'pending' | 'error' | 'success';
  coach: unknown;
  unavailable: readonly string[];
  isPaused?: boolean;
  isOnline?: boolean;
  onboardingCompleted: boolean;
  checklistCompleted?: boolean;
};

/** What the hub is to this student now. Without an answer the cards say what is wrong. */
export function resolveCoachingHubViewerState({
  status,
  coach,
  unavailable,
  isPaused = false,
  isOnline = true,
  onboardingCompleted,
  checklistCompleted = false,
}: ViewerInput): CoachingHubViewerState {
  if (status === 'pending') return isPaused || !isOnline ? 'active' : 'loading';
  if (status === 'error' || checklistCompleted) return 'active';
  const isOpen = overviewOpensHub({
    onboarding_completed: onboardingCompleted,
    coach,
    unavailable: [...unavailable],
  });
  return isOpen ? 'active' : 'onboarding';
}

type PreferencesInput = {
  viewerState: CoachingHubViewerState;
  onboardingCompleted: boolean;
  checklistCompleted: boolean;
};

/** There is something to prefer once the student has answered what coaching begins with. */
export const showsCoachingPreferencesEntry = ({
  viewerState,
  onboardingCompleted,
  checklistCompleted,
}: PreferencesInput): boolean =>
  viewerState === 'active' && (onboardingCompleted || checklistCompleted);
