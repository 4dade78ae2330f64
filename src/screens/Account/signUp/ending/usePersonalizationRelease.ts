import { useRouter } from 'expo-router';
import { queryClient } from '@/api/queryClient';
import { watchSession } from '@/api/sessionEpoch';
import { reportTrack } from '@/services/analytics/report';
import { useMountEffect } from '@/utils/react/useMountEffect';
import { captureSignUpMeFailure, finishSignUp, freshUserQuery } from '../advanceSignUp';
import { PERSONALIZATION_DWELL_MS } from '../personalizationLoaderScreen';

/** The longest that a student waits for the app to open. */
export const PERSONALIZATION_CEILING_MS = 10_000;

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** Opens the app once the student's record has been read, neither too soon nor too late. */
export function usePersonalizationRelease(): void {
  const router = useRouter();
  useMountEffect(() => {
    const startedAt = Date.now();
    const isSameSession = watchSession();
    let isOver = false;

    const release = (isAtCeiling: boolean) => {
      if (isOver) return;
      isOver = true;
      reportTrack('Sign-up Personalization Released', {
        entry_point: 'sign_up',
        at_ceiling: isAtCeiling,
        elapsed_ms: Date.now() - startedAt,
      });
      finishSignUp(router, isSameSession);
    };

    const read = queryClient
      .fetchQuery({ ...freshUserQuery, retry: 1 })
      .catch((error) => captureSignUpMeFailure(error, 'personalization'));
    void Promise.all([read, pause(PERSONALIZATION_DWELL_MS)]).then(() => release(false));
    void pause(PERSONALIZATION_CEILING_MS).then(() => release(true));
    return () => {
      isOver = true;
    };
  });
}
