import { useLocalSearchParams, useRouter } from 'expo-router';
import { useEffect } from 'react';
import { View } from 'react-native';
import { tabHref } from '@/components/navigation/tabAddress';
import { useCloseScreen } from '@/components/navigation/useCloseScreen';
import {
  LearningTestScreen,
  type TestScreenState,
  type TestScreenTestIDs,
} from '@/components/testPlayer/learningTestScreen';
import {
  buildTestScreenA11yLabels,
  buildTestScreenLabels,
  type TestScreenLabels,
} from '@/components/testPlayer/testScreenLabels';
import { TestIDs } from '@/components/ui/testIds';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import type { StudentHomework } from '@/data/tasks/studentHomework';
import { type TranslateFn, useTranslation } from '@/localization';
import { recordCleverTapEvent } from '@/services/clevertap/record';
import { isHomeworkOnMobile } from '../homeworkOnMobile';
import { WebPointer } from '../week/homeworkNotices';
import { toHomeworkTest } from './homeworkTest';
import { useHomeworkAnswers } from './useHomeworkAnswers';
import { type HomeworkFace, useHomeworkFace } from './useHomeworkFace';

const { root, submitAnswer, retryAnswer, ...shownIDs } = TestIDs.homeworkSolve;

const testIDs: TestScreenTestIDs = {
  ...shownIDs,
  player: { ...shownIDs, answer: { submit: submitAnswer, retry: retryAnswer } },
};

const STATES: Record<HomeworkFace, TestScreenState> = {
  questions: 'default',
  loading: 'loading',
  unavailable: 'unreachable',
  notPrepared: 'unreachable',
  preparing: 'locked',
  offline: 'error',
  error: 'error',
};

function labelsOf(t: TranslateFn, face: HomeworkFace): TestScreenLabels {
  const labels = { ...buildTestScreenLabels(t), title: t('v3.tasks.type.homework') };
  const retryButton = t('v3.tasks.error.retry');
  switch (face) {
    case 'unavailable':
      return {
        ...labels,
        unreachable: {
          title: t('v3.tasks.detail.unavailable.title'),
          description: t('v3.tasks.detail.unavailable.description'),
          actionButton: t('v3.common.close'),
        },
      };
    case 'notPrepared':
      return {
        ...labels,
        unreachable: {
          title: t('v3.homework.solve.failed.title'),
          description: t('v3.homework.solve.failed.description'),
        },
      };
    case 'preparing':
      return {
        ...labels,
        locked: {
          title: t('v3.homework.solve.preparing.title'),
          description: t('v3.homework.solve.preparing.description'),
          actionButton: retryButton,
        },
      };
    case 'offline':
      return {
        ...labels,
        error: {
          title: t('v3.tasks.offline.title'),
          description: t('v3.tasks.offline.description'),
          retryButton,
        },
      };
    default:
      return {
        ...labels,
        error: {
          title: t('v3.tasks.error.title'),
          description: t('v3.tasks.error.description'),
          retryButton,
        },
      };
  }
}

/** The homework that an address names; null for anything but a whole number above 0. */
export function parseAssignmentId(id: string | undefined): number | null {
  const value = /^\d+$/.test(id ?? '') ? Number(id) : 0;
  return value > 0 && Number.isSafeInteger(value) ? value : null;
}

/** Back to where the student came from; a link may have led here from nowhere. */
function useCloseHomework(): () => void {
  const router = useRouter();
  const close = useCloseScreen();
  return () => (router.canGoBack() ? close() : router.replace(tabHref('/tasks')));
}

function useHomeworkOpenedEvent(homework: StudentHomework | undefined): void {
  const id = homework?.id;
  const status = homework?.status;
  // biome-ignore lint/correctness/useExhaustiveDependencies: once a homework, whatever becomes of it
  useEffect(() => {
    if (id !== undefined) recordCleverTapEvent('Homework Opened', { assignment_id: id, status });
  }, [id]);
}

/** A homework from school, solved question by question. */
export function HomeworkSolveScreen() {
  const id = parseAssignmentId(useLocalSearchParams<{ id: string }>().id);
  return isHomeworkOnMobile() ? (
    <HomeworkSolveBody key={id} id={id} />
  ) : (
    <HomeworkWebPointerScreen />
  );
}

function HomeworkSolveBody({ id }: { id: number | null }) {
  const { t } = useTranslation();
  const close = useCloseHomework();
  const { homework, face, retry } = useHomeworkFace(id);
  const { status, isCompletedHere, submitAnswer: submit } = useHomeworkAnswers(id);
  useHomeworkOpenedEvent(homework);

  return (
    <LearningTestScreen
      data={
        homework && {
          id: String(homework.id),
          test: toHomeworkTest(homework, t('v3.tasks.type.homework')),
        }
      }
      state={STATES[face]}
      labels={labelsOf(t, face)}
      a11yLabels={buildTestScreenA11yLabels(t)}
      answerStatus={status}
      // The server takes no blank answers.
      acceptsBlank={false}
      onAnswer={submit}
      onFinish={() => {
        if (isCompletedHere) close();
      }}
      onRetry={retry}
      onLockedAction={retry}
      onUnreachableAction={close}
      onDismiss={close}
      testID={root}
      testIDs={testIDs}
    />
  );
}

function HomeworkWebPointerScreen() {
  const { t } = useTranslation();
  const close = useCloseHomework();
  return (
    <View className="bg-background flex-1 justify-center">
      <WebPointer />
      <Button variant="ghost" testID={TestIDs.tasks.webPointer.close} onPress={close}>
        <Text>{t('v3.common.close')}</Text>
      </Button>
    </View>
  );
}
