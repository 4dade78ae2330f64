import { useEffect } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import {
  Extrapolation,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

const FADE_MS = 200;
const CLOSE_DISTANCE = 100;
/** Points per second. */
const CLOSE_VELOCITY = 500;

interface DragToCloseOptions {
  height: number;
  isEnabled: boolean;
  /** Shows everything at once instead of fading it in. */
  startsOpaque: boolean;
  onClose: () => void;
}

/** Fades the viewer in and lets a swipe up or down carry it off the screen. */
export function useDragToClose({ height, isEnabled, startsOpaque, onClose }: DragToCloseOptions) {
  const dragY = useSharedValue(0);
  const dragScale = useSharedValue(1);
  const viewerOpacity = useSharedValue(startsOpaque ? 1 : 0);
  useEffect(() => viewerOpacity.set(withTiming(1, { duration: FADE_MS })), [viewerOpacity]);

  const drag = Gesture.Pan()
    .enabled(isEnabled)
    .maxPointers(1)
    .activeOffsetY([-10, 10])
    .failOffsetX([-20, 20])
    .onUpdate(({ translationY }) => {
      'worklet';
      const progress = Math.min(Math.abs(translationY) / (height / 2), 1);
      dragY.set(translationY);
      dragScale.set(1 - 0.2 * progress);
      viewerOpacity.set(1 - 0.5 * progress);
    })
    .onEnd(({ translationY, velocityY }, isReleased) => {
      'worklet';
      const isFarOrFast =
        Math.abs(translationY) > CLOSE_DISTANCE || Math.abs(velocityY) > CLOSE_VELOCITY;
      if (!isReleased || !isFarOrFast) {
        dragY.set(withSpring(0));
        dragScale.set(withSpring(1));
        viewerOpacity.set(withSpring(1));
        return;
      }
      viewerOpacity.set(withTiming(0, { duration: FADE_MS }));
      dragY.set(
        withTiming(translationY > 0 ? height : -height, { duration: FADE_MS }, (isFinished) => {
          'worklet';
          // Not when a finger has caught it on its way out.
          if (isFinished) scheduleOnRN(onClose);
        }),
      );
    });

  const backdropStyle = useAnimatedStyle(() => ({ opacity: viewerOpacity.get() }));
  const contentStyle = useAnimatedStyle(() => ({
    opacity: viewerOpacity.get(),
    transform: [{ translateY: dragY.get() }, { scale: dragScale.get() }],
  }));
  const chromeStyle = useAnimatedStyle(() => ({
    opacity: interpolate(
      Math.abs(dragY.get()),
      [0, CLOSE_DISTANCE / 2, CLOSE_DISTANCE],
      [1, 0.3, 0],
      Extrapolation.CLAMP,
    ),
  }));

  return { drag, backdropStyle, contentStyle, chromeStyle };
}
