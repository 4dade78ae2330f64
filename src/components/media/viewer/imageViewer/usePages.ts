import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import type { ListRef } from '@/components/ui/list';

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

interface PagesOptions {
  count: number;
  initialIndex: number;
  pageWidth: number;
  /** Another page has become the current one, by a step of the screen reader or not. */
  onPageChange: (index: number, isStep: boolean) => void;
}

interface PageTurn {
  animated: boolean;
  /** By the screen reader, which then moves to the page. */
  isStep?: boolean;
}

/** Follows a list of pages as wide as the screen, and turns them. */
export function usePages({ count, initialIndex, pageWidth, onPageChange }: PagesOptions) {
  const list = useRef<ListRef>(null);
  // Scroll events come faster than renders.
  const latestIndex = useRef(initialIndex);
  const [current, setCurrent] = useState({ index: initialIndex, isStep: false });

  const settle = (index: number, isStep = false) => {
    if (index === latestIndex.current) return;
    latestIndex.current = index;
    setCurrent({ index, isStep });
    onPageChange(index, isStep);
  };

  const onScroll = ({ nativeEvent }: ScrollEvent) => {
    const { x } = nativeEvent.contentOffset;
    const index = Math.round(x / pageWidth);
    if (Math.abs(x - index * pageWidth) <= 1) settle(index);
  };
  const onMomentumScrollEnd = ({ nativeEvent }: ScrollEvent) =>
    settle(Math.round(nativeEvent.contentOffset.x / pageWidth));

  const goToPage = (index: number, { animated, isStep }: PageTurn) => {
    if (index < 0 || index >= count) return;
    list.current?.scrollToIndex({ index, animated });
    // Else it counts as the current one as soon as the list has reached it.
    if (!animated) settle(index, isStep);
  };
  useResnapOnWidthChange(pageWidth, () =>
    list.current?.scrollToIndex({ index: latestIndex.current, animated: false }),
  );

  return { list, current, listEvents: { onScroll, onMomentumScrollEnd }, goToPage };
}

/** Pages of another width lie elsewhere: a turned device would show parts of two. */
function useResnapOnWidthChange(width: number, resnap: () => void) {
  const lastWidth = useRef(width);
  const onChange = useEffectEvent(resnap);
  useEffect(() => {
    if (width === lastWidth.current) return;
    lastWidth.current = width;
    onChange();
  }, [width]);
}
