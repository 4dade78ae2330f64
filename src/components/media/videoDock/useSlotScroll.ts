import { useEffect } from 'react';
import type Animated from 'react-native-reanimated';
import { useAnimatedRef, useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated';
import { useVideoDockStore } from '@/data/videoDock/videoDockStore';
import { isIOS } from '@/platform/platformFacts';
import { nextBaseline, restingOffset } from './geometry';

/**
 * Follows how far a screen is scrolled from where its content rests, on the UI thread alone: the
 * video over the slot moves with it, and nothing is rendered.
 */
export function useSlotScroll(restingInsetTop: number | null) {
  const scrollRef = useAnimatedRef<Animated.ScrollView>();
  const slotScrollY = useSharedValue(0);
  const baseline = useSharedValue<number | null>(null);
  // Only iOS moves the content by itself, to an offset that has to be learned before the first drag.
  const isDragged = useSharedValue(!isIOS);
  const insetTop = useSharedValue<number | null>(null);
  /** The inset that the baseline was learned with. */
  const baselineInset = useSharedValue<number | null>(null);
  const isFullscreen = useSharedValue(false);

  useEffect(() => {
    insetTop.set(restingInsetTop);
    if (restingInsetTop === null || baseline.get() === null) return;
    if (baselineInset.get() === null) baselineInset.set(restingInsetTop);
  }, [restingInsetTop, insetTop, baseline, baselineInset]);

  useEffect(() => {
    const follow = () => isFullscreen.set(useVideoDockStore.getState().isPresentingFullscreen);
    follow();
    return useVideoDockStore.subscribe(follow);
  }, [isFullscreen]);

  const onScroll = useAnimatedScrollHandler({
    onBeginDrag: () => {
      isDragged.set(true);
    },
    onScroll: ({ contentOffset, contentInset }) => {
      const inset = insetTop.get();
      const next = nextBaseline(
        baseline.get(),
        contentOffset.y,
        isDragged.get(),
        isFullscreen.get(),
        -((contentInset?.top ?? 0) + (inset ?? 0)),
      );
      if (next !== baseline.get()) {
        const restsAtInset = inset !== null && next !== null && Math.abs(next + inset) <= 1;
        baselineInset.set(restsAtInset ? inset : null);
        baseline.set(next);
      }
      const rest = restingOffset(next, baselineInset.get(), inset);
      slotScrollY.set(rest === null ? 0 : contentOffset.y - rest);
    },
  });

  const scrollToRest = () => {
    const rest = restingOffset(baseline.get(), baselineInset.get(), insetTop.get());
    if (rest === null) return;
    scrollRef.current?.scrollTo({ y: rest, animated: false });
    slotScrollY.set(0);
  };

  return { scrollRef, onScroll, slotScrollY, scrollToRest };
}
