import { type Href, useRouter } from 'expo-router';
import { useEffect } from 'react';
import { useVyoQuestionHandoff } from '@/components/askVyo/useVyoQuestionHandoff';
import { LearningTestScreen } from '@/components/testPlayer/learningTestScreen';
import {
  buildTestScreenA11yLabels,
  buildTestScreenLabels,
  type TestFaceLabels,
  withUnconfirmedSubmission,
} from '@/components/testPlayer/testScreenLabels';
import { TestIDs } from '@/components/ui/testIds';
import type { ExtendedQuestionFacts, StoredTestQuestion } from '@/data/learning/learningService';
import { useTranslation } from '@/localization';
import { cacheImage } from '@/platform/imageCache';
import { imageCacheKey } from '@/utils/imageCacheKey';
import { closeContentLeaf, type LeafPaneHandle, useLeafHardwareBack } from '../exits';
import type { LeafState } from '../model/leafState';
import { toPlayerQuestions } from './playerQuestions';
import type { useTestRun } from './run/useTestRun';

const IDS = TestIDs.learning.test;
const TEST_IDS = {
  close: IDS.close,
  reviewButton: IDS.reviewButton,
  finishButton: IDS.finishButton,
  retryButton: IDS.retryButton,
  unreachableActionButton: IDS.unreachableActionButton,
  lockedActionButton: IDS.lockedActionButton,
  imageRetryButton: IDS.imageRetryButton,
  imageGuard: IDS.imageGuard,
  player: {
    progress: IDS.progress,
    questionImage: IDS.questionImage,
    questionFrame: IDS.questionFrame,
    questionOverflowCue: IDS.questionOverflowCue,
    watchSolution: IDS.watchSolution,
    askAssistant: IDS.askAssistant,
    answer: { submit: IDS.submitAnswer, retry: IDS.retryAnswer },
  },
};

/** What both kinds of tests are given: by their address, or by the screen beside which they stand. */
export type TestLeafOrigin = { origin?: string; pane?: LeafPaneHandle };

interface TestLeafProps extends TestLeafOrigin {
  state: LeafState | 'locked';
  /** Present as soon as it is known, which may be before it can be shown. */
  test?: { id: number; title: string; questions: readonly StoredTestQuestion[] };
  facts?: ReadonlyMap<number, ExtendedQuestionFacts>;
  run: ReturnType<typeof useTestRun>;
  /** Whether the run wants to know which question is shown. */
  tellsQuestion: boolean;
  isFocused: boolean;
  closeTarget: Href;
  /** What to say of a test that isn't open yet. */
  lockedLabels?: TestFaceLabels;
  onRetry: () => void;
  onImageRetry: () => void;
  onLockedAction?: () => void;
}

/** A test on its screen, with its way out and its way to Vyo. */
export function TestLeaf({
  state,
  test,
  facts,
  run,
  tellsQuestion,
  isFocused,
  origin,
  pane,
  closeTarget,
  lockedLabels,
  onRetry,
  onImageRetry,
  onLockedAction,
}: TestLeafProps) {
  const { t } = useTranslation();
  const router = useRouter();
  const handOff = useVyoQuestionHandoff({ t });

  const close = () => {
    run.onLeave();
    if (pane) pane.close();
    else closeContentLeaf(router, origin, closeTarget);
  };
  useLeafHardwareBack({ origin, isFocused, onClose: close });

  const isWaiting = state === 'loading';
  const firstPicture = test?.questions.find(({ is_seen }) => !is_seen)?.question_image;
  useEffect(() => {
    if (isWaiting && firstPicture) {
      cacheImage(firstPicture, imageCacheKey(firstPicture)).catch(() => {});
    }
  }, [isWaiting, firstPicture]);

  const askVyo = async (questionId: string) => {
    const question = test?.questions.find(({ id }) => String(id) === questionId);
    if (!question) return false;
    return handOff({
      imageUrl: question.question_image,
      correctChoice: run.progress?.results[questionId]?.correctChoice ?? question.correct_choice,
      courseId: question.course,
    });
  };

  // A test without questions would end as soon as it is shown, and could never be taken again.
  const isEmpty = test?.questions.length === 0 && !run.progress?.finishedAt;
  const isNotFound = state === 'notFound' || (state === 'default' && isEmpty);
  const usual = buildTestScreenLabels(t);
  const labels = {
    ...usual,
    ...(isNotFound && {
      unreachable: {
        ...usual.unreachable,
        title: t('v3.learning.test.notFoundTitle'),
        description: t('v3.learning.test.notFoundDescription'),
      },
    }),
    locked: lockedLabels,
  };
  return (
    <LearningTestScreen
      key={run.runKey}
      data={
        test && {
          id: String(test.id),
          test: {
            title: test.title.trim() || usual.title,
            questions: toPlayerQuestions(test.questions, facts),
            progress: run.progress,
          },
        }
      }
      labels={run.answerFailure === 'unconfirmed' ? withUnconfirmedSubmission(labels, t) : labels}
      a11yLabels={buildTestScreenA11yLabels(t)}
      state={isNotFound ? 'unreachable' : state}
      answerStatus={run.answerStatus}
      completionStatus={run.completionStatus}
      onAnswer={run.onAnswer}
      onFinish={run.onFinish}
      onRetryFinish={run.onRetryFinish}
      onAskAssistant={askVyo}
      onQuestionChange={tellsQuestion ? run.onQuestionChange : undefined}
      onRetry={onRetry}
      onImageRetry={onImageRetry}
      onUnreachableAction={close}
      onLockedAction={onLockedAction}
      onDismiss={close}
      testID={IDS.root}
      testIDs={TEST_IDS}
    />
  );
}
