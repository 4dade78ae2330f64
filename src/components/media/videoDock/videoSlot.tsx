import { type RefObject, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { type LayoutChangeEvent, useWindowDimensions, View, type ViewProps } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useVideoDockStore } from '@/data/videoDock/videoDockStore';
import { useVideoDockSpace } from './dockSpace';
import { DOCK_LIFT_MS, overlap, SCROLL_MINIMIZE_BELOW, visibleFraction } from './geometry';
import { useVideoDockSeams } from './seams';

let lastToken = 0;

/** Tells the instances of a screen apart that show the same video. */
export function nextSlotToken(): number {
  lastToken += 1;
  return lastToken;
}

type InlineSlot = {
  /** Id of the video that belongs here. */
  ownerId: string;
  /** How far the screen is scrolled from where it rests. */
  scrollY: SharedValue<number>;
  /** Holds the function that measures the slot again while the slot is there. */
  remeasureRef: RefObject<(() => void) | null>;
  /** True while the screen moves in or out. */
  settlingRef?: RefObject<boolean>;
  contentTop?: number;
  token?: number;
  /** Whether the screen is the focused one. */
  isVisible?: () => boolean;
};

/** Keeps the dock told of where in the window a view lies that may hold the video. */
export function useInlineSlot({
  ownerId,
  scrollY,
  remeasureRef,
  settlingRef,
  contentTop,
  token: givenToken,
  isVisible,
}: InlineSlot) {
  const view = useRef<View>(null);
  const window = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const space = useVideoDockSpace();
  const [token] = useState(() => givenToken || nextSlotToken());

  const measure = () => {
    const scrolled = scrollY.get();
    view.current?.measureInWindow((x, y, width, height) => {
      if (!(width > 0 && height > 0)) return;
      const rect = { x, y, width, height, scrollY: scrolled };
      const mayReclaim =
        overlap(x, x + width, 0, window.width) >= width * SCROLL_MINIMIZE_BELOW &&
        (isVisible?.() ?? true) &&
        !settlingRef?.current &&
        visibleFraction(rect, 0, { ...window, insets, contentTop }) >= SCROLL_MINIMIZE_BELOW;
      useVideoDockStore
        .getState()
        .registerSlot(ownerId, rect, scrollY, mayReclaim, token, contentTop ?? null);
    });
  };

  useLayoutEffect(() => {
    remeasureRef.current = measure;
    return () => {
      remeasureRef.current = null;
    };
  });

  useEffect(() => {
    return () => useVideoDockStore.getState().releaseSlot(ownerId, token);
  }, [ownerId, token]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another video or header moves the slot
  useEffect(() => remeasureRef.current?.(), [remeasureRef, ownerId, contentTop]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the screen moves with the dock's space
  useEffect(() => {
    let frame = 0;
    const timer = setTimeout(() => {
      frame = requestAnimationFrame(() => remeasureRef.current?.());
    }, DOCK_LIFT_MS);
    return () => {
      clearTimeout(timer);
      cancelAnimationFrame(frame);
    };
  }, [remeasureRef, space]);

  return { view, onLayout: measure };
}

type VideoSlotProps = ViewProps & InlineSlot;

/** Where a screen wants its video; the dock draws the player over it. */
export function VideoSlot({
  ownerId,
  scrollY,
  remeasureRef,
  settlingRef,
  contentTop,
  token,
  isVisible,
  onLayout,
  testID,
  ...props
}: VideoSlotProps) {
  const { testIDs } = useVideoDockSeams();
  const slot = useInlineSlot({
    ownerId,
    scrollY,
    remeasureRef,
    settlingRef,
    contentTop,
    token,
    isVisible,
  });

  const handleLayout = (event: LayoutChangeEvent) => {
    onLayout?.(event);
    slot.onLayout();
  };
  return (
    <View
      {...props}
      ref={slot.view}
      collapsable={false}
      testID={testID ?? testIDs.slot}
      onLayout={handleLayout}
    />
  );
}
