import { gapBetween, type TimelineRow } from '../rows/timelineRows';

/**
 * The first row has no gap above it, and would get one when older messages come in: what the student
 * reads would move down by as much. So it has the gap already while there are older messages.
 */
export function keepFirstGap(rows: TimelineRow[], hasMore: boolean): TimelineRow[] {
  const [first, ...rest] = rows;
  if (!first || !hasMore) return rows;
  const usualBefore = first.kind === 'user' ? 'assistant' : 'user';
  return [{ ...first, spacingTop: gapBetween(usualBefore, first.kind) }, ...rest];
}
