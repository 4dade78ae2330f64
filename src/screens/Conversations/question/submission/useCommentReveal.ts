import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { type KeyboardAwareScrollViewRef, KeyboardEvents } from 'react-native-keyboard-controller';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { commentRevealOffset } from './commentRevealOffset';

const GAP = 9;

export type CommentPlace = ReturnType<typeof useCommentReveal>['field'];

/**
 * Keeps the comment and its counter above the keyboard and the bar that rides on it, also while the
 * comment grows.
 */
export function useCommentReveal(barHeight: number) {
  const { bottom } = useSafeAreaInsets();
  const scrollView = useRef<KeyboardAwareScrollViewRef>(null);
  const keyboardHeight = useRef(0);
  const isWriting = useRef(false);
  const area = useRef({ height: 0, bottomInset: 0 });
  const section = useRef({ y: 0, height: 0 });
  const box = useRef({ y: 0, height: 0 });
  const [counterRoom, setCounterRoom] = useState(0);

  const reveal = () => {
    if (!isWriting.current || keyboardHeight.current === 0) return;
    const room = area.current.height + area.current.bottomInset - keyboardHeight.current;
    const y = commentRevealOffset(section.current, box.current.y, room);
    if (y !== null) scrollView.current?.scrollTo({ y, animated: true });
  };
  const measureCounter = () =>
    setCounterRoom(Math.max(0, section.current.height - box.current.y - box.current.height));

  const followKeyboard = useEffectEvent((height: number) => {
    keyboardHeight.current = height;
    reveal();
  });
  useEffect(() => {
    const shown = KeyboardEvents.addListener('keyboardDidShow', ({ height }) =>
      followKeyboard(height),
    );
    const hidden = KeyboardEvents.addListener('keyboardDidHide', () => followKeyboard(0));
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, []);

  return {
    scrollView,
    /** How far above the keyboard the text that is being written has to stay. */
    bottomOffset: Math.max(0, barHeight - bottom) + counterRoom + GAP,
    onAreaLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      area.current = { height: nativeEvent.layout.height, bottomInset: bottom };
    },
    field: {
      onFocus: () => {
        isWriting.current = true;
      },
      onBlur: () => {
        isWriting.current = false;
      },
      onBoxLayout: ({ nativeEvent }: LayoutChangeEvent) => {
        box.current = nativeEvent.layout;
        measureCounter();
      },
      onSectionLayout: ({ nativeEvent }: LayoutChangeEvent) => {
        const hasGrown = nativeEvent.layout.height > section.current.height;
        section.current = nativeEvent.layout;
        measureCounter();
        if (hasGrown) reveal();
      },
    },
  };
}
