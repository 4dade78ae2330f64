import { useEffect, useState } from 'react';
import { PanResponder, type PanResponderGestureState } from 'react-native';
import { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { useSyncedRef } from '@/utils/react/useSyncedRef';

const VIDEO_DRAG_CLAIM_DISTANCE = 12;
const VIDEO_DRAG_CLOSE_DISTANCE = 120;
/** Points per millisecond. */
const VIDEO_DRAG_CLOSE_VELOCITY = 0.75;

/** Leaves taps and sideways movement, such as seeking, to the video's controls. */
export const isDownwardDrag = ({ dx, dy }: Pick<PanResponderGestureState, 'dx' | 'dy'>) =>
  dy > VIDEO_DRAG_CLAIM_DISTANCE && dy > 1.5 * Math.abs(dx);

export const isClosingRelease = ({ dy, vy }: Pick<PanResponderGestureState, 'dy' | 'vy'>) =>
  dy > VIDEO_DRAG_CLOSE_DISTANCE || vy > VIDEO_DRAG_CLOSE_VELOCITY;

/** Moves a view down under the finger, and back unless the drag was long or fast. */
export function useDragDownToClose(open: boolean, onClose: () => void) {
  const offset = useSharedValue(0);
  const close = useSyncedRef(onClose);
  const [{ panHandlers }] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponder: (_, gesture) => isDownwardDrag(gesture),
      onPanResponderMove: (_, { dy }) => offset.set(Math.max(0, dy)),
      onPanResponderRelease: (_, gesture) => {
        if (!isClosingRelease(gesture)) {
          offset.set(withSpring(0, { overshootClamping: true }));
          return;
        }
        close.current();
        offset.set(0);
      },
      onPanResponderTerminate: () => offset.set(0),
    }),
  );
  useEffect(() => {
    if (!open) offset.set(0);
  }, [open, offset]);

  const dragStyle = useAnimatedStyle(() => ({ transform: [{ translateY: offset.get() }] }));
  return { panHandlers, dragStyle };
}
