import { useEffect, useRef, useState } from 'react';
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

  const hasPage = (index: number) => index >= 0 && index < count;
  /** The page counts as the current one as soon as the list has reached it. */
  const scrollTo = (index: number) => {
    if (hasPage(index)) list.current?.scrollToIndex({ index, animated: true });
  };
  const stepTo = (index: number) => {
    if (!hasPage(index)) return;
    list.current?.scrollToIndex({ index, animated: false });
    settle(index, true);
  };

  const lastWidth = useRef(pageWidth);
  useEffect(() => {
    if (pageWidth === lastWidth.current) return;
    lastWidth.current = pageWidth;
    list.current?.scrollToIndex({ index: latestIndex.current, animated: false });
  }, [pageWidth]);

  return { list, current, listEvents: { onScroll, onMomentumScrollEnd }, scrollTo, stepTo };
}
