import { useEffect, useEffectEvent } from 'react';
import { useDeferredNavigation } from '@/components/navigation/useDeferredNavigation';
import { useWhenFocused } from '@/components/navigation/useWhenFocused';
import { useTranslation } from '@/localization';
import { showSystemAlert } from '@/platform/systemAlert';
import {
  leaveMockTestFlow,
  returnToMockTestResult,
  showMockTestResult,
  useScoringOverResult,
} from '../flow';
import type { ScoringFace } from './useScoringState';

/** Leads on to the result, or asks what to do when there will be none. */
export function useScoringHandoff(metaId: number, face: ScoringFace, retry: () => void): void {
  const { t } = useTranslation();
  const navigate = useDeferredNavigation();
  const whenFocused = useWhenFocused();
  const isOverResult = useScoringOverResult();

  const lead = useEffectEvent(() => {
    if (face === 'ready') {
      navigate(isOverResult ? returnToMockTestResult : () => showMockTestResult(metaId));
    } else if (face === 'failed') {
      showSystemAlert(t('v3.common.error'), t('v3.common.somethingWentWrong'), [
        { text: t('v3.mockTestClub.result.error.retry'), onPress: retry },
        { text: t('v3.mockTestClub.processing.leave'), onPress: leaveMockTestFlow },
      ]);
    }
  });
  // What a notification has opened over the wait stays: the student is led on once back here.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change of the face acts once
  useEffect(() => whenFocused(() => lead()), [face, whenFocused]);
}
