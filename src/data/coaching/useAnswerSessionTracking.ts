import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { COUNSELING_QUERY_KEY_ROOT } from './coachingKeys';
import { setOnboardingRecordingPermission } from './counselingService';

export const ANSWER_SESSION_TRACKING_MUTATION_KEY = [
  COUNSELING_QUERY_KEY_ROOT,
  'onboarding',
  'recording-permission',
] as const;

/** Answers whether sessions may be recorded. Gives the checklist that the answer leads to. */
export const useAnswerSessionTracking = () =>
  useInteractiveMutation({
    mutationKey: ANSWER_SESSION_TRACKING_MUTATION_KEY,
    mutationFn: setOnboardingRecordingPermission,
    retry: false,
  });
