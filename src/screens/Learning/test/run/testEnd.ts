import { idsOf, type RunMemory } from './runMemory';

export type TestEnd =
  /** Nothing that was answered would count as blank. */
  | { type: 'free' }
  | { type: 'finished' }
  /** The shown question's answer was refused, as the student sees. */
  | { type: 'refusedHere' }
  /** Questions that the student has left were refused; `firstId` is the first of them. */
  | { type: 'refusedBefore'; firstId: string; refusals: string }
  /** The same as the last time, and nothing was done about them. */
  | { type: 'refusedAgain' }
  /** The server has to be asked what became of some answers. */
  | { type: 'unconfirmed'; count: number }
  /** Answers turned out to be missing on the server. */
  | { type: 'withdrawn'; count: number };

/** Whether the test may end, once no answer is on its way any more. */
export function toTestEnd(memory: RunMemory): TestEnd {
  const { progress, questions, refused, unconfirmed, withdrawn, shownId, sentBackOver } = memory;
  if (progress?.finishedAt) return { type: 'finished' };

  const refusedIds = idsOf(questions).filter((id) => refused.has(id));
  const firstId = refusedIds.find((id) => id !== shownId);
  if (firstId) {
    const refusals = refusedIds.join();
    if (refusals === sentBackOver) return { type: 'refusedAgain' };
    return { type: 'refusedBefore', firstId, refusals };
  }
  if (refusedIds.length > 0) return { type: 'refusedHere' };
  if (unconfirmed.size > 0) return { type: 'unconfirmed', count: unconfirmed.size };

  const missing = idsOf(questions).filter(
    (id) => withdrawn.has(id) && !progress?.seen.includes(id),
  );
  return missing.length > 0 ? { type: 'withdrawn', count: missing.length } : { type: 'free' };
}
