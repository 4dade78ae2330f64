import { type RefObject, useEffect, useRef } from 'react';
import { scrollToRestingTop } from '@/components/navigation/useLargeTitleRestingTop';
import type { ListRef } from '@/components/ui/list';

/** Takes a list to its top when it shows something else than before. */
export function useScrollToTopOnChange(
  listRef: RefObject<ListRef | null>,
  shown: string,
  top: number,
): void {
  const shownBefore = useRef(shown);
  useEffect(() => {
    if (shownBefore.current === shown) return;
    shownBefore.current = shown;
    scrollToRestingTop(listRef.current, top);
  }, [listRef, shown, top]);
}
