import type { PlayerProgress, SendStatus } from '@/components/testPlayer/playerTest';
import type { StoredTestQuestion, TestCompletion } from '@/data/learning/learningService';
import { toPlayerScore } from './playerProgress';

export type Choice = number | null;

/** What a run knows. It is replaced, never changed, so that drawing may look ahead. */
export type RunMemory = {
  progress?: PlayerProgress;
  answerStatus: SendStatus;
  /** Why the shown question's answer failed; "unconfirmed": the server may have it all the same. */
  answerFailure?: 'unconfirmed' | 'refused';
  completionStatus: SendStatus;
  /** Another one makes the player start afresh, at the first open question or at the score. */
  runKey: number;

  /** The stored questions that the run has last looked at. */
  questions: readonly StoredTestQuestion[];
  /** The player's question; a player that does not tell is taken to show what it last sent. */
  shownId?: string;
  /** The student has answered or finished something in this run. */
  isTouched: boolean;
  hasAnswered: boolean;
  /** The first read since the screen was opened has been looked at. */
  isOpenReadOver: boolean;
  /** No second finish may start. */
  isFinishing: boolean;

  /** Questions whose answers are on their way. */
  sending: readonly string[];
  /** Answers that the server may or may not have. */
  unconfirmed: ReadonlySet<string>;
  /** Answers that the server did not take, and that have to be sent again before the end. */
  refused: ReadonlyMap<string, Choice>;
  /** Questions that turned out to have no answer on the server. */
  withdrawn: ReadonlySet<string>;
  /** The refusals over which a finish last sent the student back, until the next answer. */
  sentBackOver?: string;
};

export const EMPTY_MEMORY: RunMemory = {
  answerStatus: 'idle',
  completionStatus: 'idle',
  runKey: 0,
  questions: [],
  isTouched: false,
  hasAnswered: false,
  isOpenReadOver: false,
  isFinishing: false,
  sending: [],
  unconfirmed: new Set(),
  refused: new Map(),
  withdrawn: new Set(),
};

/** The shown question, while its answer failed in a way that leaves its fate open. */
export const openFailureId = ({ answerFailure, shownId }: RunMemory): string | undefined =>
  answerFailure === 'unconfirmed' ? shownId : undefined;

export const idsOf = (questions: readonly StoredTestQuestion[]): readonly string[] =>
  questions.map(({ id }) => String(id));

/** Has the player start afresh; a failure that it showed belongs to the question it leaves. */
export const restarted = (memory: RunMemory): RunMemory => ({
  ...memory,
  runKey: memory.runKey + 1,
  ...(memory.answerStatus === 'failed' && { answerStatus: 'idle', answerFailure: undefined }),
});

/** Without numbers, only the end is known; they come with the next read. */
export const finished = (
  progress: PlayerProgress,
  { finished_at, stats }: Pick<TestCompletion, 'finished_at'> & Partial<TestCompletion>,
  total: number,
): PlayerProgress => ({
  ...progress,
  finishedAt: finished_at,
  score: stats && toPlayerScore(stats, total),
});

export const omit = <Key, Value>(
  map: ReadonlyMap<Key, Value>,
  isLeftOut: (key: Key) => boolean,
): ReadonlyMap<Key, Value> => new Map([...map].filter(([key]) => !isLeftOut(key)));

export const without = (
  ids: ReadonlySet<string>,
  isLeftOut: (id: string) => boolean,
): ReadonlySet<string> => new Set([...ids].filter((id) => !isLeftOut(id)));
