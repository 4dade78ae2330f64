import { useKeyboardHandler } from 'react-native-keyboard-controller';
import { type SharedValue, useSharedValue } from 'react-native-reanimated';

/** The height of the keyboard in every frame, for content that stays above it. */
export function useAndroidKeyboardHeight(): SharedValue<number> {
  const keyboardHeight = useSharedValue(0);
  useKeyboardHandler(
    {
      onMove: ({ height }) => {
        'worklet';
        keyboardHeight.set(height);
      },
      onInteractive: ({ height }) => {
        'worklet';
        keyboardHeight.set(height);
      },
      onEnd: ({ height }) => {
        'worklet';
        keyboardHeight.set(height);
      },
    },
    [],
  );
  return keyboardHeight;
}
