import { Pressable, StyleSheet } from 'react-native';
import Animated, {
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
} from 'react-native-reanimated';
import { MEDIA_GLASS_TINT, MEDIA_GLYPH } from '@/components/media/glass';

const SPRING = { mass: 0.5, stiffness: 320, damping: 22, reduceMotion: ReduceMotion.System };
const PRESSED_SCALE = 0.86;

interface ShutterButtonProps {
  label: string;
  testID: string;
  onPress: () => void;
}

export function ShutterButton({ label, testID, onPress }: ShutterButtonProps) {
  const scale = useSharedValue(1);
  const discStyle = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));
  return (
    <Pressable
      role="button"
      aria-label={label}
      testID={testID}
      hitSlop={8}
      onPress={onPress}
      onPressIn={() => scale.set(withSpring(PRESSED_SCALE, SPRING))}
      onPressOut={() => scale.set(withSpring(1, SPRING))}
      style={styles.ring}
    >
      <Animated.View style={[styles.disc, discStyle]} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  ring: {
    width: 76,
    height: 76,
    borderRadius: 38,
    borderWidth: 4,
    borderColor: MEDIA_GLYPH,
    backgroundColor: MEDIA_GLASS_TINT,
    alignItems: 'center',
    justifyContent: 'center',
  },
  disc: { width: 60, height: 60, borderRadius: 30, backgroundColor: MEDIA_GLYPH },
});
