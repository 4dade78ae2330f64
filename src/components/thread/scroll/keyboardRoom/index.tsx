import { useEffect } from 'react';
import { type NativeEvent, useKeyboardHandler } from 'react-native-keyboard-controller';
import Animated, {
  scrollTo,
  useAnimatedRef,
  useAnimatedStyle,
  useScrollOffset,
  useSharedValue,
} from 'react-native-reanimated';
import type { ListRef } from '@/components/ui/list';
import { isAndroid } from '@/platform/platformFacts';
import { offsetAboveKeyboard } from './offsetAboveKeyboard';
import type { KeyboardRoomProps, RenderKeyboardRoom } from './types';

/** A list this near to its end goes along with the keyboard. */
const AT_END_PX = 20;

function KeyboardRoom({
  listRef,
  keyboardOffset,
  viewportHeight,
  contentEnd,
  clearance,
  freeze,
}: KeyboardRoomProps) {
  const scrollView = useAnimatedRef<ReturnType<ListRef['getNativeScrollRef']>>();
  const reserveSize = useSharedValue(0);
  useEffect(() => {
    const list = listRef.current;
    if (!list) return;
    // Before the offset is asked for.
    scrollView(list.getNativeScrollRef());
    return list
      .getState()
      .listen('anchoredEndSpaceSize', (size: number | undefined) => reserveSize.set(size ?? 0));
  }, [listRef, scrollView, reserveSize]);
  const offset = useScrollOffset(scrollView);
  const room = useSharedValue(0);
  const isAtEnd = useSharedValue(false);

  const coverOf = ({ height, progress }: NativeEvent) => {
    'worklet';
    return Math.max(0, height - keyboardOffset * progress);
  };
  const follow = (event: NativeEvent) => {
    'worklet';
    if (freeze.get() || contentEnd.get() < 0) return;
    const next = offsetAboveKeyboard({
      offset: offset.get(),
      viewportHeight,
      contentEnd: contentEnd.get(),
      clearance,
      reserveSize: reserveSize.get(),
      cover: coverOf(event),
      isAtEnd: isAtEnd.get(),
    });
    if (next !== offset.get()) scrollTo(scrollView, 0, next, false);
  };
  useKeyboardHandler(
    {
      // Made at once and taken back at the end, the room has the list laid out twice, not every frame.
      onStart: (event) => {
        'worklet';
        const end = contentEnd.get() + room.get() - viewportHeight;
        isAtEnd.set(offset.get() >= end - AT_END_PX);
        room.set(Math.max(room.get(), coverOf(event)));
      },
      onMove: follow,
      // On iOS the finger that pulls the keyboard down holds the list as well.
      ...(isAndroid && { onInteractive: follow }),
      onEnd: (event) => {
        'worklet';
        follow(event);
        room.set(coverOf(event));
      },
    },
    [keyboardOffset, viewportHeight, clearance],
  );

  const style = useAnimatedStyle(() => ({ height: Math.max(0, room.get() - reserveSize.get()) }));
  return <Animated.View style={style} />;
}

export const renderKeyboardRoom: RenderKeyboardRoom = (props) => <KeyboardRoom {...props} />;
