import type { TestAnswerWrite } from '@/data/learning/learningService';
import { mergeAnswerResult, withdrawAnswer } from './playerProgress';
import { type Choice, omit, type RunMemory, without } from './runMemory';

export const answerSent = (memory: RunMemory, id: string): RunMemory => ({
  ...memory,
  isTouched: true,
  hasAnswered: true,
  sending: [...memory.sending, id],
  refused: omit(memory.refused, (other) => other === id),
  withdrawn: without(memory.withdrawn, (other) => other === id),
  sentBackOver: undefined,
});

/** One answer less is on its way; what became of it is for the steps below to say. */
export function answerArrived(memory: RunMemory, id: string): RunMemory {
  // The same question may have sent another one.
  const place = memory.sending.indexOf(id);
  return { ...memory, sending: memory.sending.filter((_, index) => index !== place) };
}

const owingNothing = (memory: RunMemory, id: string): RunMemory => ({
  ...memory,
  unconfirmed: without(memory.unconfirmed, (other) => other === id),
  refused: omit(memory.refused, (other) => other === id),
  withdrawn: without(memory.withdrawn, (other) => other === id),
});

const unanswered = (memory: RunMemory, id: string): RunMemory => ({
  ...memory,
  progress: memory.progress && withdrawAnswer(memory.progress, id),
});

export const answerStored = (
  memory: RunMemory,
  id: string,
  stored: TestAnswerWrite,
): RunMemory => ({
  ...owingNothing(memory, id),
  progress: memory.progress && mergeAnswerResult(memory.progress, stored),
});

/** The server takes no answer to this question any more. */
export const questionClosed = (memory: RunMemory, id: string): RunMemory =>
  unanswered(owingNothing(memory, id), id);

/** The server may have it, and has to be asked before the end. */
export const answerUnconfirmed = (memory: RunMemory, id: string): RunMemory => ({
  ...memory,
  unconfirmed: new Set([...memory.unconfirmed, id]),
});

/** The student has to give it again before the end. */
export const answerRefused = (memory: RunMemory, id: string, choice: Choice): RunMemory => ({
  ...unanswered(memory, id),
  refused: new Map([...memory.refused, [id, choice]]),
});
