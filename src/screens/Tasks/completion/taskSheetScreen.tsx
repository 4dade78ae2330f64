import { useLocalSearchParams } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { useCloseScreen } from '@/components/navigation/useCloseScreen';
import { useNavigationBusyLock } from '@/components/navigation/useNavigationBusyLock';
import { acknowledgeAlert } from '@/components/status';
import { RetryButton } from '@/components/ui/retryButton';
import { SheetFailure, SheetLoading, SheetPage } from '@/components/ui/sheetBars';
import { TestIDs } from '@/components/ui/testIds';
import type { CounselingTask, TaskCompleteBody } from '@/data/tasks/counselingTasks';
import { useCompleteCounselingTask } from '@/data/tasks/useCompleteCounselingTask';
import { useTranslation } from '@/localization';
import { toTaskDetailViewModel } from './completionModel';
import { TaskDetailSheet } from './taskDetailSheet';
import { useTaskWeekWalk } from './useTaskWeekWalk';

const testIDs = TestIDs.tasks.completionSheet;

/** A number of the address; null when there is none. */
const numberOf = (text = '') =>
  text !== '' && Number.isFinite(Number(text)) ? Number(text) : null;

type TaskParams = { id: string; week?: string; taskDate?: string };

/** The sheet of a coach's task, found by its week or its date. */
export function TaskSheetScreen() {
  const { t } = useTranslation();
  const params = useLocalSearchParams<TaskParams>();
  const close = useCloseScreen();
  const found = useTaskWeekWalk({
    id: Number(params.id),
    week: numberOf(params.week),
    taskDate: params.taskDate,
  });

  const closing = {
    onClose: close,
    closeLabel: t('v3.tasks.completion.a11y.close'),
    closeTestID: testIDs.close,
  };
  switch (found.status) {
    case 'found':
      return <FoundTask key={found.task.id} task={found.task} onClose={close} />;
    case 'unavailable':
      return <UnavailableTask onClose={close} />;
    case 'resolving':
      return (
        <SheetLoading message={t('v3.common.loading')} testID={testIDs.loading} {...closing} />
      );
    default: {
      const isOffline = found.status === 'offline';
      return (
        <SheetFailure
          mood={isOffline ? 'asleep' : 'puzzled'}
          title={t(isOffline ? 'v3.tasks.offline.title' : 'v3.tasks.error.title')}
          description={t(isOffline ? 'v3.tasks.offline.description' : 'v3.tasks.error.description')}
          testID={testIDs.error}
          {...closing}
        >
          <RetryButton
            label={t('v3.tasks.error.retry')}
            isRetrying={found.isRetrying}
            onPress={found.retry}
            testID={testIDs.errorRetry}
            pendingTestID={testIDs.errorRetryPending}
          />
        </SheetFailure>
      );
    }
  }
}

interface TaskProps {
  task: CounselingTask;
  onClose: () => void;
}

function FoundTask({ task, onClose }: TaskProps) {
  const { t } = useTranslation();
  const completion = useCompleteCounselingTask();
  const lock = useNavigationBusyLock(false);

  /** The sheet stays until the result has been taken: a refusal must not go unseen. */
  const complete = (body: TaskCompleteBody) => {
    if (completion.isPending) return;
    const release = lock.arm();
    completion.mutate(
      { id: task.id, body },
      {
        onSuccess: () => lock.exit(onClose),
        onError: () =>
          acknowledgeAlert(
            t('v3.tasks.completion.error.title'),
            t('v3.tasks.completion.error.description'),
          ),
        onSettled: release,
      },
    );
  };

  return (
    <SheetPage testID={testIDs.root}>
      <TaskDetailSheet
        task={toTaskDetailViewModel(task, t)}
        isSaving={completion.isPending}
        onDismiss={onClose}
        onComplete={complete}
      />
    </SheetPage>
  );
}

function UnavailableTask({ onClose }: Pick<TaskProps, 'onClose'>) {
  const { t } = useTranslation();
  const explain = useEffectEvent(() =>
    acknowledgeAlert(
      t('v3.tasks.detail.unavailable.title'),
      t('v3.tasks.detail.unavailable.description'),
      { label: t('v3.tasks.completion.dismiss'), onAcknowledge: onClose },
    ),
  );
  useEffect(() => explain(), []);
  return <SheetPage />;
}
