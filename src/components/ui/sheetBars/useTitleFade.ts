import type { LayoutChangeEvent } from 'react-native';
import {
  useAnimatedScrollHandler,
  useDerivedValue,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';

const FADE_MS = 150;

/**
 * Lets a sheet's bar take over the title once the big title has scrolled away. `onScroll` belongs
 * to the scroll view, `onTitleLayout` to the title, `progress` to the bar.
 */
export function useTitleFade() {
  const offset = useSharedValue(0);
  // No offset gets that far: nothing fades before the title has been laid out.
  const titleBottom = useSharedValue(Number.MAX_SAFE_INTEGER);
  const progress = useDerivedValue<number>(() =>
    withTiming(offset.get() >= titleBottom.get() ? 1 : 0, { duration: FADE_MS }),
  );
  const onScroll = useAnimatedScrollHandler((event) => {
    offset.set(event.contentOffset.y);
  });
  const onTitleLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    titleBottom.set(layout.y + layout.height);
  };
  /** For a scroll view that has a handler of its own. */
  const scrolledTo = (y: number) => offset.set(y);
  return { progress, onScroll, onTitleLayout, scrolledTo };
}
