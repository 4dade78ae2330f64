import { isUndecided } from '@/api/ApiError';
import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { COUNSELING_QUERY_KEY_ROOT } from './coachingKeys';
import type { OnboardingChecklist, RecordingPermission } from './counselingRecords';
import {
  fetchCounselingOnboardingChecklist,
  setOnboardingRecordingPermission,
} from './counselingService';

export const ANSWER_SESSION_TRACKING_MUTATION_KEY = [
  COUNSELING_QUERY_KEY_ROOT,
  'onboarding',
  'recording-permission',
] as const;

/** When no reply comes, the checklist tells: nobody may be wrong about being recorded. */
async function answer(value: RecordingPermission): Promise<OnboardingChecklist> {
  try {
    return await setOnboardingRecordingPermission(value);
  } catch (error) {
    const checklist = isUndecided(error)
      ? await fetchCounselingOnboardingChecklist().catch(() => null)
      : null;
    if (checklist?.recording_permission?.value !== value) throw error;
    return checklist;
  }
}

/** Answers whether sessions may be recorded. Gives the checklist that the answer leads to. */
export const useAnswerSessionTracking = () =>
  useInteractiveMutation({
    mutationKey: ANSWER_SESSION_TRACKING_MUTATION_KEY,
    mutationFn: answer,
    retry: false,
  });
