import { is400, isUnknownOutcome } from '@/api/ApiError';
import { watchSession } from '@/api/sessionEpoch';
import { type AttemptFinished, attemptFinishedOf } from '@/data/learning/attemptFinished';
import type { TestAnswerWrite, TestCompletion } from '@/data/learning/learningService';
import type { TranslateFn } from '@/localization';
import { addBreadcrumb } from '@/utils/crashReporting';
import { createSignal } from '@/utils/signal';
import { type AdoptedInputs, type Adoption, adopt } from './adopt';
import { createAlertQueue } from './alertQueue';
import {
  answerArrived,
  answerRefused,
  answerSent,
  answerStored,
  answerUnconfirmed,
  questionClosed,
} from './owedAnswers';
import { finishedElsewhereAlert, lateAnswerAlert, questionGoneAlert } from './runAlerts';
import { type Choice, EMPTY_MEMORY, finished, idsOf, type RunMemory, restarted } from './runMemory';
import { toTestEnd } from './testEnd';
import type { TestRecord } from './testRecord';

export type TestRunInputs = AdoptedInputs & {
  /** Without one nothing is sent. */
  testId?: number;
  /**
   * "onCheck": each answer is judged at once, and several may be on their way. "onRecord": one
   * answer is recorded after the other.
   */
  reveal: 'onCheck' | 'onRecord';
  record: TestRecord;
  t: TranslateFn;
};

export type TestRunRequests = {
  recordAnswer: (answer: {
    testId: number;
    questionId: number;
    choice: Choice;
  }) => Promise<TestAnswerWrite>;
  completeTest: (test: { testId: number }) => Promise<TestCompletion>;
};

const leaveTrace = (
  message: string,
  data: Record<string, unknown>,
  level: 'info' | 'warning' = 'info',
) => addBreadcrumb({ category: 'learning', level, message, data });
const traceRelease = (data: Record<string, unknown>) =>
  leaveTrace('learning.test.finish_released', data);

/** The student may answer, and finish again. */
const RELEASED = { isFinishing: false, completionStatus: 'idle' } as const;

const nextTurn = () => new Promise((resolve) => setTimeout(resolve, 0));

/**
 * One student taking one test. It sends every answer at once, and lets the test end only when
 * nothing that was answered would count as blank.
 */
export function createTestRun(requests: TestRunRequests, firstInputs: TestRunInputs) {
  let inputs = firstInputs;
  let memory = EMPTY_MEMORY;
  const changed = createSignal();
  const isSameSession = watchSession();
  const writes = new Set<Promise<void>>();
  const alerts = createAlertQueue(() => memory.answerStatus !== 'failed');

  let isAway = false;
  let ownFinishedAt: string | undefined;
  let isFinishElsewhereStated = false;

  const set = (changes: Partial<RunMemory>) => {
    memory = { ...memory, ...changes };
    changed.notify();
    alerts.openNext();
  };
  const restart = (changes: Partial<RunMemory>) => set(restarted({ ...memory, ...changes }));

  const take = (adoption: Adoption) => {
    for (const { message, data } of adoption.traces) leaveTrace(message, data);
    if (adoption.memory !== memory) set(adoption.memory);
    if (adoption.completion) inputs.record.storeCompletion(adoption.completion);
  };

  const refreshWhenAway = () => {
    if (isAway && isSameSession()) inputs.record.refresh();
  };
  /** What it brings comes back through the inputs; without a connection the next read does. */
  const rereadRecord = () => {
    inputs.record.reread().catch(() => {});
  };
  const isShown = (id: string) => memory.shownId === undefined || memory.shownId === id;
  const isPractice = () => inputs.reveal === 'onCheck';

  function answer(id: string, choice: Choice): void {
    const { testId } = inputs;
    if (testId === undefined || (!isPractice() && memory.sending.length > 0)) return;
    set({
      ...answerSent(memory, id),
      ...(isShown(id) && {
        answerStatus: isPractice() ? 'idle' : 'pending',
        answerFailure: undefined,
      }),
    });
    const write: Promise<void> = requests
      .recordAnswer({ testId, questionId: Number(id), choice })
      .then(
        (stored) => isSameSession() && takeStored(id, stored),
        (error: unknown) => isSameSession() && takeFailure(id, choice, error),
      )
      .finally(() => {
        writes.delete(write);
        refreshWhenAway();
      })
      .then(() => {});
    writes.add(write);
  }

  function takeStored(id: string, stored: TestAnswerWrite): void {
    set({
      ...answerStored(answerArrived(memory, id), id, stored),
      ...(!isPractice() && { answerStatus: 'idle' }),
    });
    inputs.record.storeAnswer(stored);
  }

  function takeFailure(id: string, choice: Choice, error: unknown): void {
    const finish = attemptFinishedOf(error);
    if (finish) takeFinishElsewhere(id, finish);
    else if (is400(error)) takeQuestionGone(id);
    else takeUnsaved(id, choice, isUnknownOutcome(error));
  }

  function takeUnsaved(id: string, choice: Choice, isUnknown: boolean): void {
    const onQuestion = isShown(id);
    const isUnconfirmed = isUnknown && isPractice();
    if (isUnconfirmed) leaveTrace('learning.test.answer_unconfirmed', { onQuestion }, 'warning');
    if (onQuestion) alerts.giveWay();

    let next = answerArrived(memory, id);
    if (isUnconfirmed) next = answerUnconfirmed(next, id);
    if (onQuestion || !isUnconfirmed) next = answerRefused(next, id, choice);
    set({
      ...next,
      ...(onQuestion && {
        answerStatus: 'failed',
        answerFailure: isUnknown ? 'unconfirmed' : 'refused',
      }),
    });
    if (isUnconfirmed) inputs.record.keepUnconfirmed?.(Number(id), choice);
    if (!onQuestion) tellLate(id, choice, isUnconfirmed);
  }

  function tellLate(id: string, choice: Choice, isUnconfirmed = false): void {
    if (isAway) return;
    const isOwed = () =>
      !memory.progress?.finishedAt &&
      !memory.sending.includes(id) &&
      (memory.refused.has(id) || memory.unconfirmed.has(id));
    const retry = () => {
      // A read may have found the answer while the alert was open.
      if (isOwed() || memory.withdrawn.has(id)) answer(id, choice);
    };
    const position = idsOf(memory.questions).indexOf(id) + 1;
    alerts.add({
      ...lateAnswerAlert(inputs.t, { position, isUnconfirmed, retry }),
      about: id,
      isDue: isOwed,
    });
  }

  function takeQuestionGone(id: string): void {
    const next = questionClosed(answerArrived(memory, id), id);
    if (isShown(id)) {
      const isJudged =
        isPractice() &&
        memory.questions.some((other) => String(other.id) === id && other.correct_choice);
      // Without a verdict, nothing in the player would lead past the question.
      if (isJudged) set({ ...next, answerStatus: 'idle' });
      else restart({ ...next, answerStatus: 'idle' });
      rereadRecord();
    } else {
      set(next);
    }
    alerts.addFirst(questionGoneAlert(inputs.t));
  }

  function takeFinishElsewhere(id: string, { finishedAt, stats }: AttemptFinished): void {
    const isOwn = finishedAt === ownFinishedAt;
    const onQuestion = isShown(id);
    const next = questionClosed(answerArrived(memory, id), id);
    const completion = { finished_at: finishedAt, stats: stats ?? undefined };
    restart({
      ...next,
      answerStatus: 'idle',
      answerFailure: undefined,
      isFinishing: true,
      progress: next.progress && finished(next.progress, completion, memory.questions.length),
    });
    if (stats) inputs.record.storeCompletion({ finished_at: finishedAt, stats });
    // Answers may have been given there as well.
    rereadRecord();
    leaveTrace('learning.test.attempt_finished', {
      onQuestion,
      hasStats: stats !== null,
      ownFinish: isOwn,
    });
    if (isFinishElsewhereStated || isAway || isOwn) return;
    isFinishElsewhereStated = true;
    alerts.addFirst(finishedElsewhereAlert(inputs.t));
  }

  async function finish(): Promise<void> {
    const { testId } = inputs;
    if (testId === undefined) return;
    set({ isTouched: true });
    if (memory.isFinishing || memory.progress?.finishedAt) return;
    set({ isFinishing: true, completionStatus: 'pending' });
    // A screen that never showed the new attempt would take its failure for the old one.
    await nextTurn();
    try {
      await end(testId);
    } catch {
      set({ ...RELEASED, completionStatus: 'failed' });
    }
    refreshWhenAway();
  }

  /** Completes the test, or leads the student back to what is in its way. */
  async function end(testId: number): Promise<void> {
    // An alert may send another answer while these are waited for.
    while (writes.size > 0) await Promise.all(writes);
    const testEnd = toTestEnd(memory);
    switch (testEnd.type) {
      case 'free':
        if (isSameSession()) await complete(testId);
        return;
      case 'finished':
        set({ completionStatus: 'idle' });
        return;
      case 'unconfirmed': {
        leaveTrace('learning.test.finish_held', { unconfirmed: testEnd.count });
        const questions = await inputs.record.reread();
        // Only now: answers may have arrived meanwhile.
        take(adopt(memory, { questions }));
        return end(testId);
      }
      case 'withdrawn':
        restart(RELEASED);
        traceRelease({ outcome: 'withdrawn', count: testEnd.count });
        return;
      case 'refusedHere':
        set(RELEASED);
        traceRelease({ outcome: 'refused', remounted: false });
        return;
      case 'refusedBefore':
        restart({ ...RELEASED, sentBackOver: testEnd.refusals });
        traceRelease({ outcome: 'refused', remounted: true });
        tellLate(testEnd.firstId, memory.refused.get(testEnd.firstId) ?? null);
        return;
      case 'refusedAgain':
        set({ ...RELEASED, completionStatus: 'failed' });
        traceRelease({ outcome: 'refused', remounted: false, repeated: true });
        return;
    }
  }

  async function complete(testId: number): Promise<void> {
    const completion = await requests.completeTest({ testId });
    if (!isSameSession()) return;
    ownFinishedAt = completion.finished_at;
    set({
      completionStatus: 'idle',
      progress: memory.progress && finished(memory.progress, completion, memory.questions.length),
    });
    inputs.record.storeCompletion(completion);
  }

  return {
    subscribe: changed.subscribe,
    getMemory: () => memory,
    /** Takes over what a screen has drawn from. */
    feed(next: TestRunInputs) {
      inputs = next;
      take(adopt(memory, next));
    },
    answer,
    finish,
    retryFinish() {
      set({ completionStatus: 'idle' });
      return finish();
    },
    showQuestion(id: string) {
      if (id === memory.shownId) return;
      const hasFailed = memory.answerStatus === 'failed';
      set({ shownId: id, ...(hasFailed && { answerStatus: 'idle', answerFailure: undefined }) });
    },
    leave() {
      if (isAway) return;
      isAway = true;
      alerts.clear();
      // What is still on its way brings the lists up to date when it arrives.
      if (writes.size === 0) refreshWhenAway();
    },
    stay() {
      isAway = false;
    },
  };
}
