import { useIsFocused, useLocalSearchParams } from 'expo-router';
import { is404 } from '@/api/ApiError';
import { resolveRouteLevel } from '@/data/learning/ancestry';
import { learningKeys } from '@/data/learning/learningService';
import { completionOf } from '@/data/learning/storedAnswers';
import { useContentItem } from '@/data/learning/useContentItem';
import { useTestExtendedQuestions } from '@/data/learning/useTestExtendedQuestions';
import { useTranslation } from '@/localization';
import { useNetworkState } from '@/utils/react/useNetworkState';
import { resolveCloseTarget } from '../exits';
import {
  linkOf,
  retryFailedReads,
  useLearningAncestorChain,
  useLearningRouteIds,
} from '../hooks/chain';
import { useItemPlace } from '../hooks/useItemPlace';
import { useTestFocusReread } from '../hooks/useTestFocusReread';
import { resolveLeafState } from '../model/leafState';
import type { LearningRouteIds } from '../model/routes';
import { practiceTestRecord } from './run/testRecord';
import { useTestRun } from './run/useTestRun';
import { TestLeaf, type TestLeafOrigin } from './testLeaf';

/** A test of one of a module's concepts. Each answer is judged at once. */
export function LearningTestScreen() {
  const ids = useLearningRouteIds();
  const { origin } = useLocalSearchParams<{ origin?: string }>();
  return <LearningTestScreenBody key={ids.itemId} {...ids} origin={origin} />;
}

export function LearningTestScreenBody({
  pathId,
  courseId,
  moduleId,
  itemId,
  ...leaf
}: LearningRouteIds & TestLeafOrigin) {
  const { t } = useTranslation();
  const { isOnline } = useNetworkState();
  const isFocused = useIsFocused();

  const { links } = useLearningAncestorChain({ pathId, courseId, moduleId });
  const item = useContentItem(itemId, { rereadOnForeground: true });
  useTestFocusReread(itemId ? learningKeys.contentItem(itemId) : undefined);

  const test = item.data?.instance_type === 'test' ? item.data.instance : undefined;
  const { conceptId, isReachable, ...place } = useItemPlace({ moduleId, itemId }, item, 'test');
  const facts = useTestExtendedQuestions(isReachable ? test?.id : undefined);

  const level = resolveRouteLevel(
    [pathId, courseId, moduleId, itemId],
    [
      ...links,
      ...place.links,
      linkOf({ ...facts, isPending: isReachable && facts.isPending }, 'reachable'),
    ],
    { isOnline },
  );
  const state = resolveLeafState(level, {
    isPending: item.isPending || facts.isPending,
    isPaused: item.isPaused || facts.isPaused,
    isError: item.isError || facts.isError,
    isOnline,
    hasData: test !== undefined && facts.data !== undefined,
    isNotFound: is404(item.error),
  });

  const run = useTestRun({
    testId: test?.id,
    reveal: 'onCheck',
    questions: test?.questions,
    seed: test && completionOf(test),
    record: practiceTestRecord({ itemId: itemId ?? 0, conceptId, moduleId }),
    active: isFocused,
    t,
  });

  return (
    <TestLeaf
      {...leaf}
      state={state}
      test={test && { id: test.id, title: item.data?.title ?? '', questions: test.questions }}
      facts={facts.data}
      run={run}
      tellsQuestion
      isFocused={isFocused}
      closeTarget={resolveCloseTarget({ pathId, courseId, moduleId })}
      onRetry={retryFailedReads}
      onImageRetry={item.refetch}
    />
  );
}
