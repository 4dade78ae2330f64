import { type RefObject, useEffect, useRef } from 'react';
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
    const list = listRef.current;
    // The list doesn't know of a header that lies over it, and would stop beneath that.
    if (top < 0) list?.reportContentInset({ top: -top });
    void list?.scrollToOffset({ offset: top, animated: true });
  }, [listRef, shown, top]);
}
