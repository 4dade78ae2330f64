import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import type { ScrollView } from 'react-native';
import type { ListRef } from './types';

/**
 * The page element that scrolls the list. The library asks its own scroll view for more than one
 * given by a screen can tell; without the answers, rows jump when others come in above them.
 */
export function scrollerOf(view: ScrollView | null): HTMLElement | undefined {
  const scroller: HTMLElement | undefined = view?.getScrollableNode?.();
  if (view && scroller && !('getCurrentScrollOffset' in view)) {
    const isWide = () => scroller.scrollWidth > scroller.clientWidth;
    const offset = () => (isWide() ? scroller.scrollLeft : scroller.scrollTop);
    Object.assign(view, {
      getContentNode: () => scroller.firstElementChild,
      getCurrentScrollOffset: offset,
      getRawScrollOffset: offset,
      getMaxScrollOffset: () =>
        isWide()
          ? scroller.scrollWidth - scroller.clientWidth
          : scroller.scrollHeight - scroller.clientHeight,
    });
  }
  return scroller;
}

const CONTENT_PARTS = ['headerSize', 'totalSize', 'footerSize', 'anchoredEndSpaceSize'] as const;

/** The page element is at least as high as the list, so the length comes from the library. */
export function useContentLength(
  list: RefObject<ListRef | null>,
  onChange: (length: number, scroller: HTMLElement) => void,
) {
  const known = useRef(0);
  const compare = useEffectEvent(() => {
    if (!list.current) return;
    const length = list.current.getState().contentLength;
    if (length === known.current) return;
    known.current = length;
    onChange(length, list.current.getScrollableNode());
  });

  // Space around the rows changes with the properties.
  useEffect(() => compare());
  useEffect(() => {
    const state = list.current?.getState();
    // The page has the new size in the next frame.
    const compareSoon = () => void requestAnimationFrame(() => compare());
    const stops = CONTENT_PARTS.map((part) => state?.listen(part, compareSoon));
    return () => {
      for (const stop of stops) stop?.();
    };
  }, [list]);
}
