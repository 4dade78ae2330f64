import { useFocusEffect, useIsFocused } from 'expo-router';
import { useCallback, useEffect, useRef } from 'react';
import { retryReads } from '@/api/retry';
import { useDeferredNavigation } from '@/components/navigation/useDeferredNavigation';
import { mockTestKeys } from '@/data/examClub/keys';
import { useMockTestResult } from '@/data/examClub/useMockTestResult';
import { showScoringOverResult } from '../../flow';
import { refusalOfRead, useLeaveOnRefusal } from '../refusedRead';
import { useDropSentAnswers } from '../useDropSentAnswers';

/** Shows the wait for the server over a result that isn't there yet; once in a screen's life. */
function useScoringHandOver(metaId: number, state: string | undefined, isFocused: boolean): void {
  const isHandedOver = useRef(false);
  const navigate = useDeferredNavigation();
  useEffect(() => {
    if (!isFocused || state === undefined || state === 'ready' || isHandedOver.current) return;
    isHandedOver.current = true;
    navigate(() => showScoringOverResult(metaId));
  }, [metaId, state, isFocused, navigate]);
}

/** The result of a mock test, read anew whenever the screen comes to the front. */
export function useReportCard(metaId: number) {
  const isFocused = useIsFocused();
  // A browser's way back from the wait leads here as well, where the result has to appear then.
  const read = useMockTestResult(metaId, { live: true, poll: isFocused });
  const retry = useCallback(
    () => void retryReads({ queryKey: mockTestKeys.result(metaId), exact: true }),
    [metaId],
  );
  useFocusEffect(retry);

  const refusal = refusalOfRead(read);
  useLeaveOnRefusal(refusal);

  const result = read.data;
  const isReady = result?.state === 'ready';
  useScoringHandOver(metaId, result?.state, isFocused);
  useDropSentAnswers(metaId, isReady);

  const hasFailed = !result && read.isError && !read.isFetching && !refusal;
  const state = isReady ? 'default' : hasFailed ? 'error' : 'loading';
  return { state, result, retry } as const;
}
