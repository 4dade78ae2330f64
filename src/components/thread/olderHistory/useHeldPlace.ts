import { type RefObject, useEffect } from 'react';
import type { ListRef } from '@/components/ui/list';
import type { TimelineRow } from '../rows/timelineRows';

/**
 * Ties the list to what the student reads while older messages load. By itself it holds on to the
 * uppermost row in view, which may be one of the new ones, still without its size. Gives a function
 * to be called when the list has come to rest: a student who scrolls on unties it.
 */
export function useHeldPlace(
  listRef: RefObject<ListRef | null>,
  rows: readonly TimelineRow[],
  isRestoring: boolean,
): () => void {
  const hold = () => {
    const list = listRef.current;
    if (!isRestoring || !list) return;
    // An answer gets another key when its question comes in above it.
    const row = rows.slice(list.getState().start).find(({ kind }) => kind !== 'assistant');
    if (row) list.anchorVisibleContent({ key: row.id });
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: ties once, when the loading begins
  useEffect(hold, [isRestoring]);
  return hold;
}
