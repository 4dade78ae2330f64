import { type NativeEvent, useKeyboardHandler } from 'react-native-keyboard-controller';
import { type SharedValue, useSharedValue } from 'react-native-reanimated';

/** The height of the keyboard in every frame, for content that stays above it. */
export function useAndroidKeyboardHeight(): SharedValue<number> {
  const keyboardHeight = useSharedValue(0);
  const follow = ({ height }: NativeEvent) => {
    'worklet';
    keyboardHeight.set(height);
  };
  useKeyboardHandler({ onMove: follow, onInteractive: follow, onEnd: follow }, []);
  return keyboardHeight;
}
