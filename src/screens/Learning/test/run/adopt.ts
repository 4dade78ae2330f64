import type { StoredTestQuestion, TestCompletion } from '@/data/learning/learningService';
import { unconfirmedIds } from '@/data/learning/storedAnswers';
import {
  mergeServerProgress,
  reconcileUnconfirmed,
  sameRecord,
  toPlayerProgress,
} from './playerProgress';
import {
  finished,
  idsOf,
  omit,
  openFailureId,
  type RunMemory,
  restarted,
  without,
} from './runMemory';

export type AdoptedInputs = {
  /** The stored questions, as the app has them now. */
  questions?: readonly StoredTestQuestion[];
  /** Present when they belong to a finished test. */
  seed?: TestCompletion;
  /** Whether the record has been read since the screen was opened. */
  openRead?: 'pending' | 'settled';
};

export type Trace = { message: string; data: Record<string, unknown> };

export type Adoption = {
  memory: RunMemory;
  traces: readonly Trace[];
  /** The test turned out to be finished. */
  completion?: TestCompletion;
};

const unchanged = (memory: RunMemory): Adoption => ({ memory, traces: [] });

/** Everything has been answered here: only the finish is missing, and that is this run's own. */
function isSettledHere(memory: RunMemory, questions: readonly StoredTestQuestion[]): boolean {
  const { isTouched, progress, sending, unconfirmed } = memory;
  return (
    isTouched &&
    idsOf(questions).every(
      (id) => progress?.seen.includes(id) || sending.includes(id) || unconfirmed.has(id),
    )
  );
}

/**
 * Takes in what the app has read or stored meanwhile. It changes nothing outside and gives the same
 * for the same, so that a screen can draw from the result before the run itself takes it over.
 */
export function adopt(memory: RunMemory, { questions, seed, openRead }: AdoptedInputs): Adoption {
  if (!questions) return unchanged(memory);
  const stored = () => {
    const progress = toPlayerProgress(questions);
    return seed ? finished(progress, seed, questions.length) : progress;
  };
  const { progress } = memory;
  if (!progress) {
    const unconfirmed = unconfirmedIds(questions);
    return unchanged({ ...memory, questions, unconfirmed, progress: stored() });
  }

  if (seed && !progress.finishedAt && !memory.isFinishing && !isSettledHere(memory, questions)) {
    return {
      memory: restarted({ ...memory, questions, progress: stored(), completionStatus: 'idle' }),
      traces: [
        { message: 'learning.test.completion_adopted', data: { touched: memory.isTouched } },
      ],
      completion: seed,
    };
  }
  if (seed && progress.finishedAt && !progress.score) {
    return unchanged({ ...memory, progress: finished(progress, seed, questions.length) });
  }

  if (openRead !== 'settled' || memory.isOpenReadOver) return takeIn(memory, progress, questions);
  const opened = { ...memory, isOpenReadOver: true };
  const candidate = stored();
  if (memory.isTouched || sameRecord(candidate, progress)) {
    return takeIn(opened, progress, questions);
  }
  return {
    memory: restarted({ ...opened, questions, progress: candidate }),
    traces: [
      {
        message: 'learning.test.open_read_adopted',
        data: { seenBefore: progress.seen.length, seenAfter: candidate.seen.length },
      },
    ],
    completion: progress.finishedAt ? undefined : seed,
  };
}

/** Settles open answers by what the server has, and adds those that were given elsewhere. */
function takeIn(
  memory: RunMemory,
  progress: NonNullable<RunMemory['progress']>,
  questions: readonly StoredTestQuestion[],
): Adoption {
  if (questions === memory.questions) return unchanged(memory);
  const ids = new Set(idsOf(questions));
  const isGone = (id: string) => !ids.has(id);
  const flagged = unconfirmedIds(questions);
  const unconfirmed = new Set([...without(memory.unconfirmed, isGone), ...flagged]);
  const traces: Trace[] = [];

  const skip = new Set([...memory.sending, ...flagged]);
  const failedId = openFailureId(memory);
  if (failedId) skip.add(failedId);
  const settled = reconcileUnconfirmed(progress, questions, { ids: unconfirmed, skip });
  const outcomes = [...settled.resolved.values()];
  const count = (wanted: string) => outcomes.filter((outcome) => outcome === wanted).length;
  if (outcomes.length > 0) {
    traces.push({
      message: 'learning.test.unconfirmed_reconciled',
      data: {
        kept: count('kept'),
        replaced: count('replaced'),
        withdrawn: count('withdrawn'),
      },
    });
  }

  if (memory.hasAnswered && !progress.finishedAt) {
    // An answer from elsewhere must not turn up beneath the student's finger.
    const shownId = memory.shownId ?? idsOf(questions).find((id) => !progress.seen.includes(id));
    if (shownId) skip.add(shownId);
  }
  const merged = mergeServerProgress(settled.progress, questions, { skip });
  if (merged !== progress) {
    const filled = merged.seen.length - progress.seen.length;
    traces.push({ message: 'learning.test.gap_fill', data: { filled } });
  }
  const refused = omit(memory.refused, (id) => isGone(id) || merged.seen.includes(id));
  const found = [...memory.refused.keys()].filter((id) => merged.seen.includes(id)).length;
  if (found > 0) {
    traces.push({ message: 'learning.test.refused_found_stored', data: { count: found } });
  }

  const next: RunMemory = {
    ...memory,
    questions,
    progress: merged,
    unconfirmed: without(unconfirmed, (id) => settled.resolved.has(id)),
    refused,
    withdrawn: new Set([
      ...without(memory.withdrawn, isGone),
      ...[...settled.resolved].flatMap(([id, outcome]) => (outcome === 'withdrawn' ? [id] : [])),
    ]),
  };
  if (count('withdrawn') > 0 && memory.completionStatus === 'failed') {
    traces.push({
      message: 'learning.test.finish_released',
      data: { outcome: 'withdrawn', count: count('withdrawn'), failed: true },
    });
    return { memory: restarted({ ...next, completionStatus: 'idle' }), traces };
  }
  // The player counts places in the list, which now mean other questions.
  const places = idsOf(questions);
  const hasMoved = idsOf(memory.questions).some((id, place) => places[place] !== id);
  return { memory: hasMoved ? restarted(next) : next, traces };
}
