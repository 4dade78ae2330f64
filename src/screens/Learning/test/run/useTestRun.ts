import { useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { useCompleteTest } from '@/data/learning/useCompleteTest';
import { useRecordTestAnswer } from '@/data/learning/useRecordTestAnswer';
import { useFocusExit } from '../../hooks/useFocusExit';
import { adopt } from './adopt';
import { createTestRun, type TestRunInputs } from './testRun';

/**
 * Runs a test for as long as its screen is there. The screen gives what it has read on every
 * render, and draws from what comes back; `active` says whether it is in front.
 */
export function useTestRun({ active, ...inputs }: TestRunInputs & { active: boolean }) {
  const { mutateAsync: recordAnswer } = useRecordTestAnswer();
  const { mutateAsync: completeTest } = useCompleteTest();
  const [run] = useState(() => createTestRun({ recordAnswer, completeTest }, inputs));
  const memory = useSyncExternalStore(run.subscribe, run.getMemory, run.getMemory);
  // Nothing is drawn from new questions and old answers.
  const { progress, answerStatus, answerFailure, completionStatus, runKey } = adopt(
    memory,
    inputs,
  ).memory;

  useLayoutEffect(() => run.feed(inputs));
  useFocusExit(active, run.leave, run.stay);

  return {
    progress,
    answerStatus,
    answerFailure,
    completionStatus,
    runKey,
    onAnswer: run.answer,
    onFinish: run.finish,
    onRetryFinish: run.retryFinish,
    onLeave: run.leave,
    onQuestionChange: run.showQuestion,
  };
}
