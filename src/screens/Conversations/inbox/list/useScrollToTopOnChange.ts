import { type RefObject, useEffect, useRef } from 'react';
import type { ListRef } from '@/components/ui/list';

/** Takes a list to its top when it shows something else than before. */
export function useScrollToTopOnChange(listRef: RefObject<ListRef | null>, shown: string): void {
  const shownBefore = useRef(shown);
  useEffect(() => {
    if (shownBefore.current === shown) return;
    shownBefore.current = shown;
    void listRef.current?.scrollToOffset({ offset: 0, animated: true });
  }, [listRef, shown]);
}
