import { type RefObject, useEffect, useRef } from 'react';
import { type ListRef, REPORTS_OWN_SCROLLS } from '@/components/ui/list';
import { useSyncedRef } from '@/utils/react/useSyncedRef';
import type { TimelineRow } from '../rows/timelineRows';

/** So long after they came in, older messages have their sizes. */
const SETTLED_MS = 2000;

/**
 * Ties the list to what the student reads while older messages load. By itself it holds on to the
 * uppermost row in view, which may be one of the new ones, still without its size.
 */
export function useHeldPlace(
  listRef: RefObject<ListRef | null>,
  rows: readonly TimelineRow[],
  isLoading: boolean,
) {
  const held = useRef<{ key: string; offset: number }>(undefined);
  const hold = () => {
    const list = listRef.current;
    if (!isLoading || !list) return;
    // An answer gets another key when its question comes in above it.
    const row = rows.slice(list.getState().start).find(({ kind }) => kind !== 'assistant');
    held.current = row && list.anchorVisibleContent({ key: row.id });
  };
  const latest = useSyncedRef(hold);
  useEffect(() => {
    if (isLoading) return latest.current();
    const timer = setTimeout(() => {
      held.current = undefined;
    }, SETTLED_MS);
    return () => clearTimeout(timer);
  }, [isLoading, latest]);

  /** On a busy page the list misses at times that a row above has got its size. A phone keeps rows in place. */
  const check = () => {
    const list = listRef.current;
    const place = held.current;
    const now = place && list?.anchorVisibleContent({ key: place.key, hold: false });
    const shift = now ? now.offset - place.offset : 0;
    if (!list || Math.abs(shift) <= 1) return;
    void list.scrollToOffset({ offset: list.getState().scroll - shift, animated: false });
  };

  return {
    /** The list has come to rest. */
    hold,
    /** The student, or a command, moves the list. */
    release() {
      held.current = undefined;
    },
    /** Rows have got other sizes. */
    keep() {
      if (!REPORTS_OWN_SCROLLS) requestAnimationFrame(check);
    },
  };
}
