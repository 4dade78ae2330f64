import { is400, isUnknownOutcome } from '@/api/ApiError';
import { watchSession } from '@/api/sessionEpoch';
import { type AttemptFinished, attemptFinishedOf } from '@/data/learning/attemptFinished';
import type { TestAnswerWrite, TestCompletion } from '@/data/learning/learningService';
import type { TranslateFn } from '@/localization';
import { addBreadcrumb } from '@/utils/crashReporting';
import { createSignal } from '@/utils/signal';
import { type AdoptedInputs, type Adoption, adopt } from './adopt';
import { createAlertQueue } from './alertQueue';
import { mergeAnswerResult, withdrawAnswer } from './playerProgress';
import {
  type Choice,
  EMPTY_MEMORY,
  finished,
  idsOf,
  omit,
  type RunMemory,
  restarted,
  without,
} from './runMemory';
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

const nextTurn = () => new Promise((resolve) => setTimeout(resolve, 0));

/**
 * One student taking one test. It sends every answer at once, keeps account of what the server has,
 * and lets the test end only when nothing that was answered would count as blank.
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
  /** The refusals over which a finish last sent the student back. */
  let lastReleased: string | undefined;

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
  const isShown = (id: string) => memory.shownId === undefined || memory.shownId === id;
  const isPractice = () => inputs.reveal === 'onCheck';
  /** Without it, the player has no verdict that would lead past a question. */
  const knowsRightChoice = (id: string) =>
    memory.questions.some((question) => String(question.id) === id && question.correct_choice);

  /** What a question owes the server is settled, whichever way. */
  const owingNothing = (id: string) => ({
    refused: omit(memory.refused, (other) => other === id),
    withdrawn: without(memory.withdrawn, (other) => other === id),
  });
  const confirmed = (id: string) => without(memory.unconfirmed, (other) => other === id);

  function stateLate(id: string, choice: Choice, isUncertain = false): void {
    if (isAway) return;
    const { t } = inputs;
    const kind = isUncertain ? 'lateUnconfirmed' : 'lateError';
    const owes = () =>
      !memory.progress?.finishedAt &&
      !memory.sending.includes(id) &&
      (memory.refused.has(id) || memory.unconfirmed.has(id));
    alerts.add({
      about: id,
      title: t(`v3.learning.test.answer.${kind}Title`, {
        position: idsOf(memory.questions).indexOf(id) + 1,
      }),
      message: t(`v3.learning.test.answer.${kind}Description`),
      buttons: [
        { text: t('v3.learning.test.answer.lateDismiss'), style: 'cancel' },
        {
          text: t('v3.learning.test.answer.lateRetry'),
          onPress: () => {
            // A read may have found the answer while the alert was open.
            if (owes() || memory.withdrawn.has(id)) answer(id, choice);
          },
        },
      ],
      isDue: owes,
    });
  }

  function answer(id: string, choice: Choice): void {
    const { testId } = inputs;
    if (testId === undefined || (!isPractice() && memory.sending.length > 0)) return;
    lastReleased = undefined;
    set({
      ...owingNothing(id),
      isTouched: true,
      hasAnswered: true,
      sending: [...memory.sending, id],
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

  /** One answer less is on its way; the same question may have sent another one. */
  const arrived = (id: string) => {
    const place = memory.sending.indexOf(id);
    return memory.sending.filter((_, index) => index !== place);
  };

  function takeStored(id: string, stored: TestAnswerWrite): void {
    set({
      progress: memory.progress && mergeAnswerResult(memory.progress, stored),
      sending: arrived(id),
      unconfirmed: confirmed(id),
      ...(!isPractice() && { answerStatus: 'idle' }),
    });
    inputs.record.storeAnswer(stored);
  }

  function takeFailure(id: string, choice: Choice, error: unknown): void {
    const sending = arrived(id);
    const finish = attemptFinishedOf(error);
    if (finish) {
      set({ sending });
      takeFinishElsewhere(id, finish);
      return;
    }
    const shown = isShown(id);
    const isUnknown = isUnknownOutcome(error);
    const progress = memory.progress && withdrawAnswer(memory.progress, id);

    if (is400(error)) {
      const changes = { sending, progress, unconfirmed: confirmed(id) };
      if (!shown) set(changes);
      else if (isPractice() && knowsRightChoice(id)) set({ ...changes, answerStatus: 'idle' });
      else restart({ ...changes, answerStatus: 'idle' });
      // Only a list without the question leads past it.
      if (shown) rereadRecord();
      stateQuestionGone();
      return;
    }

    const isUncertain = isUnknown && isPractice();
    if (isUncertain) {
      leaveTrace('learning.test.answer_unconfirmed', { onQuestion: shown }, 'warning');
    }
    if (shown) alerts.giveWay();
    set({
      sending,
      ...(isUncertain && { unconfirmed: new Set([...memory.unconfirmed, id]) }),
      ...((shown || !isUncertain) && {
        progress,
        refused: new Map([...memory.refused, [id, choice]]),
      }),
      ...(shown && {
        answerStatus: 'failed',
        answerFailure: isUnknown ? 'unconfirmed' : 'refused',
      }),
    });
    if (isUncertain) inputs.record.keepUnconfirmed?.(Number(id), choice);
    if (!shown) stateLate(id, choice, isUncertain);
  }

  function stateQuestionGone(): void {
    const { t } = inputs;
    alerts.addFirst({
      title: t('v3.learning.test.answer.notInTestTitle'),
      message: t('v3.learning.test.answer.notInTestDescription'),
      buttons: [{ text: t('v3.common.ok') }],
    });
  }

  function takeFinishElsewhere(id: string, { finishedAt, stats }: AttemptFinished): void {
    const isOwn = finishedAt === ownFinishedAt;
    const onQuestion = isShown(id);
    const completion = { finished_at: finishedAt, stats: stats ?? undefined };
    restart({
      ...owingNothing(id),
      unconfirmed: confirmed(id),
      answerStatus: 'idle',
      answerFailure: undefined,
      isFinishing: true,
      progress:
        memory.progress &&
        finished(withdrawAnswer(memory.progress, id), completion, memory.questions.length),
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
    const { t } = inputs;
    alerts.addFirst({
      title: t('v3.learning.test.finishedElsewhere.title'),
      message: t('v3.learning.test.finishedElsewhere.description'),
      buttons: [{ text: t('v3.learning.test.finishedElsewhere.action') }],
    });
  }

  /** What it brings comes back through the inputs; without a connection the next read does. */
  function rereadRecord(): void {
    inputs.record.reread().catch(() => {});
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
      if ((await isEveryAnswerStored()) && isSameSession()) await complete(testId);
    } catch {
      set({ isFinishing: false, completionStatus: 'failed' });
    }
    refreshWhenAway();
  }

  /** False when the student has to do something first, or when there is nothing left to finish. */
  async function isEveryAnswerStored(): Promise<boolean> {
    for (;;) {
      // An alert may send another answer while these are waited for.
      while (writes.size > 0) await Promise.all(writes);
      if (memory.progress?.finishedAt) {
        set({ completionStatus: 'idle' });
        return false;
      }
      if (isReleasedOverRefusals()) return false;
      if (memory.unconfirmed.size === 0) break;
      leaveTrace('learning.test.finish_held', { unconfirmed: memory.unconfirmed.size });
      const questions = await inputs.record.reread();
      // Only now: answers may have arrived meanwhile.
      take(adopt(memory, { questions }));
    }
    const unanswered = idsOf(memory.questions).filter(
      (id) => memory.withdrawn.has(id) && !memory.progress?.seen.includes(id),
    );
    if (unanswered.length === 0) return true;
    release(true, { outcome: 'withdrawn', count: unanswered.length });
    return false;
  }

  function release(isRestart: boolean, data: Record<string, unknown>): void {
    const changes = { isFinishing: false, completionStatus: 'idle' } as const;
    if (isRestart) restart(changes);
    else set(changes);
    leaveTrace('learning.test.finish_released', data);
  }

  /** Answers that the server did not take: the student is led back to the first of them. */
  function isReleasedOverRefusals(): boolean {
    const { refused, shownId } = memory;
    if (refused.size === 0) return false;
    const isRestart = [...refused.keys()].some((id) => id !== shownId);
    const released = [...refused.keys()].sort().join();
    if (isRestart && released === lastReleased) {
      set({ isFinishing: false, completionStatus: 'failed' });
      leaveTrace('learning.test.finish_released', {
        outcome: 'refused',
        remounted: false,
        repeated: true,
      });
      return true;
    }
    const lateId = idsOf(memory.questions).find((id) => refused.has(id) && id !== shownId);
    if (isRestart) lastReleased = released;
    release(isRestart, { outcome: 'refused', remounted: isRestart });
    if (lateId) stateLate(lateId, refused.get(lateId) ?? null);
    return true;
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
