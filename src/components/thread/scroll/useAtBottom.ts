import { type RefObject, useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { CHAT_BOTTOM_FOLLOW_THRESHOLD } from '../threadLayout';

export const distanceFromBottom = (
  contentHeight: number,
  offset: number,
  viewportHeight: number,
  insetBottom = 0,
): number => contentHeight + insetBottom - (offset + viewportHeight);

/** A list that follows its end has to be taken there again when its own height changes. */
export const shouldRepinToEnd = (
  previousHeight: number,
  nextHeight: number,
  isFollowingTail: boolean,
): boolean =>
  isFollowingTail && previousHeight > 0 && nextHeight > 0 && previousHeight !== nextHeight;

interface AtBottomOptions {
  conversationKey: string | undefined;
  threshold?: number;
  onViewportChange?: (previousHeight: number, nextHeight: number) => void;
  onScrollMeasured?: (distance: number) => void;
  /** Where the content ends, without the clear space below it; -1 while that is unknown. */
  listEndRef?: RefObject<number>;
  /** The list is on its own way to its end: it counts as there. */
  isHeadingForEnd?: () => boolean;
  /** Where the list follows growth by an animation, it is judged after this long without growth. */
  growthSettleMs?: number;
}

/** How far a list is from its end. Measures are kept aside: only what changes is rendered. */
export function useAtBottom({
  conversationKey,
  threshold = CHAT_BOTTOM_FOLLOW_THRESHOLD,
  onViewportChange,
  onScrollMeasured,
  listEndRef,
  isHeadingForEnd,
  growthSettleMs,
}: AtBottomOptions) {
  const [isAtBottom, setIsAtBottom] = useState(true);
  const [viewportHeight, setViewportHeight] = useState(0);
  const [contentFillsViewport, setContentFillsViewport] = useState(false);
  const measured = useRef({ offset: 0, contentHeight: 0, viewportHeight: 0, insetBottom: 0 });
  /** A scroll event may tell of a new height before the layout does. */
  const laidOutHeight = useRef(0);
  /** A list that is opening reports its content before it goes to its end. */
  const hasScrolled = useRef(false);
  const growthTimer = useRef<ReturnType<typeof setTimeout>>(undefined);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another conversation opens at its end
  useLayoutEffect(() => {
    hasScrolled.current = false;
    setIsAtBottom(true);
  }, [conversationKey]);
  useEffect(() => () => clearTimeout(growthTimer.current), []);

  const distanceNow = () => {
    const { offset, contentHeight, viewportHeight: height, insetBottom } = measured.current;
    const listEnd = listEndRef?.current ?? -1;
    const end = listEnd >= 0 ? Math.min(contentHeight, listEnd) : contentHeight;
    return distanceFromBottom(end, offset, height, insetBottom);
  };
  const refresh = () => {
    if (!hasScrolled.current || measured.current.viewportHeight <= 0) return;
    setIsAtBottom(distanceNow() <= threshold || isHeadingForEnd?.() === true);
  };
  const measureViewport = (height: number) => {
    if (height > 0) {
      measured.current.viewportHeight = height;
      setViewportHeight(height);
    }
    const { contentHeight, viewportHeight: known } = measured.current;
    if (known > 0) setContentFillsViewport(contentHeight > known);
  };

  return {
    isAtBottom,
    viewportHeight,
    contentFillsViewport,
    distanceNow,
    refresh,

    handleScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      hasScrolled.current = true;
      measured.current.offset = nativeEvent.contentOffset.y;
      measured.current.contentHeight = nativeEvent.contentSize.height;
      measured.current.insetBottom = nativeEvent.contentInset?.bottom ?? 0;
      measureViewport(nativeEvent.layoutMeasurement.height);
      refresh();
      onScrollMeasured?.(distanceNow());
    },

    handleLayout({ nativeEvent }: LayoutChangeEvent) {
      const { height } = nativeEvent.layout;
      const previousHeight = laidOutHeight.current;
      measureViewport(height);
      if (height <= 0 || height === previousHeight) return;
      laidOutHeight.current = height;
      onViewportChange?.(previousHeight, height);
    },

    handleContentSizeChange(_width: number, height: number) {
      const growth = height - measured.current.contentHeight;
      measured.current.contentHeight = height;
      measureViewport(0);
      if (growth < 0) refresh();
      if (growth > 0 && growthSettleMs !== undefined) {
        clearTimeout(growthTimer.current);
        growthTimer.current = setTimeout(refresh, growthSettleMs);
      }
    },
  };
}
