import type { TimelineRow } from '../rows/timelineRows';
import type { PinRelease } from './authority';

const isAnswer = ({ kind }: TimelineRow): boolean => kind === 'assistant' || kind === 'thinking';
const isUnfinished = (row: TimelineRow): boolean =>
  row.kind === 'thinking' || (row.kind === 'assistant' && row.isStreaming);

/** Whether a pinned message still needs the space below it. */
export function derivePinRelease(
  pinnedRowId: string | null,
  rows: readonly TimelineRow[],
  isWaitingForResponse: boolean,
): PinRelease | 'hold' {
  if (pinnedRowId === null) return 'hard';
  const pinnedIndex = rows.findLastIndex(({ id }) => id === pinnedRowId);
  if (pinnedIndex < 0) return 'gone';
  const below = rows.slice(pinnedIndex + 1);
  if (below.some((row) => !isAnswer(row) && row.kind !== 'system')) return 'hard';
  if (isWaitingForResponse || below.some(isUnfinished)) return 'hold';
  return below.some(isAnswer) ? 'soft' : 'unanswered';
}

export function findLastUserRow(rows: readonly TimelineRow[]): {
  id: string | null;
  index: number;
} {
  const index = rows.findLastIndex(({ kind }) => kind === 'user');
  return { id: rows[index]?.id ?? null, index };
}

/** The last word of a tutor, or the last edge of a session, after the student's last message. */
export function findLastLiveRowAfterTurn(
  rows: readonly TimelineRow[],
  userRowIndex: number,
): string | null {
  const index = rows.findLastIndex(({ kind }) => kind === 'tutor' || kind === 'separator');
  return index > userRowIndex ? (rows[index]?.id ?? null) : null;
}
