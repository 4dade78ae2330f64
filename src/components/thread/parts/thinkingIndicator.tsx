import { View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { TestIDs } from '@/components/ui/testIds';
import { ShimmerText } from './shimmerText';
import { useThinkingLabels } from './thinkingLabels';

/** Stands where an answer will be. Screen readers hear only the first label. */
export function ThinkingIndicator() {
  const { label, firstLabel, opacity, translateY } = useThinkingLabels();
  const rise = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{ translateY: translateY.get() }],
  }));
  return (
    <View
      testID={TestIDs.chat.nativeTimeline.thinking}
      accessible
      aria-label={firstLabel}
      aria-busy
      className="min-h-10 w-full justify-center py-0.5"
    >
      <Animated.View aria-hidden style={rise}>
        <ShimmerText text={label} />
      </Animated.View>
    </View>
  );
}
