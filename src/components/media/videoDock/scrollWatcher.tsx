import { type SharedValue, useAnimatedReaction } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import type { InlineRect } from '@/data/videoDock/videoDockStore';
import { crossedBelow, type DockBounds, SCROLL_MINIMIZE_BELOW, visibleFraction } from './geometry';

interface ScrollWatcherProps {
  frame: InlineRect;
  bounds: DockBounds;
  scrollY: SharedValue<number>;
  onDock: () => void;
}

/** Docks the inline video once the student has scrolled most of it out of view. */
export function ScrollWatcher({ frame, bounds, scrollY, onDock }: ScrollWatcherProps) {
  useAnimatedReaction(
    () => visibleFraction(frame, (frame.scrollY ?? 0) - scrollY.get(), bounds),
    (current, previous) => {
      if (previous !== null && crossedBelow(previous, current, SCROLL_MINIMIZE_BELOW)) {
        scheduleOnRN(onDock);
      }
    },
  );
  return null;
}
