import { useRouter } from 'expo-router';
import { useRef, useState } from 'react';
import { useAcademicProfileConfirmationStore } from '@/data/account/academicProfileConfirmationStore';
import { useOnboardingMutations } from '@/data/account/useOnboardingMutations';
import {
  ACADEMIC_PROFILE_CONFIRMATION_COMPLETED,
  ACADEMIC_PROFILE_CONFIRMATION_FAILED,
  reportConfirmation,
} from '@/services/academicProfile/confirmationEvents';
import { confirmedProfile, FLOW_ROUTE } from '@/utils/education/confirmation';
import { NO_TEMPLATE } from '@/utils/education/template';
import { Logger } from '@/utils/logger';
import { useMountEffect } from '@/utils/react/useMountEffect';
import { PERSONALIZATION_DWELL_MS } from '../signUp/personalizationLoaderScreen';
import { useConfirmationTemplate } from './useConfirmationTemplate';
import { useLeaveConfirmation } from './useLeaveConfirmation';

/** Saves the answers as soon as the page opens, and leaves once it has shown for long enough. */
export function useConfirmationSave() {
  const router = useRouter();
  const leave = useLeaveConfirmation();
  const { template = NO_TEMPLATE } = useConfirmationTemplate();
  const { mutate, isPending, isError } = useOnboardingMutations().createStudentMutation;
  const [attempt, setAttempt] = useState(1);
  const dwell = useRef<ReturnType<typeof setTimeout>>(undefined);

  const finish = (at: number) => {
    reportConfirmation(ACADEMIC_PROFILE_CONFIRMATION_COMPLETED, { attempt: at });
    useAcademicProfileConfirmationStore.getState().reset();
    leave();
  };

  const save = (at: number) => {
    const profile = confirmedProfile(template, useAcademicProfileConfirmationStore.getState().pass);
    if (!profile) {
      Logger.warn('[academicProfileConfirmation] loader without a profile');
      if (router.canGoBack()) router.back();
      else router.replace(FLOW_ROUTE);
      return;
    }
    const startedAt = Date.now();
    mutate(
      {
        level_id: profile.levelId,
        grade_id: profile.gradeId ?? undefined,
        exam_id: profile.examId,
        track_id: profile.trackId,
      },
      {
        onSuccess: () => {
          const left = startedAt + PERSONALIZATION_DWELL_MS - Date.now();
          dwell.current = setTimeout(() => finish(at), Math.max(0, left));
        },
        onError: () => reportConfirmation(ACADEMIC_PROFILE_CONFIRMATION_FAILED, { attempt: at }),
      },
    );
  };

  useMountEffect(() => {
    save(attempt);
    return () => clearTimeout(dwell.current);
  });

  return {
    hasFailed: isError,
    retry: () => {
      if (isPending) return;
      setAttempt(attempt + 1);
      save(attempt + 1);
    },
  };
}
