import type { ComponentProps } from 'react';
import Animated from 'react-native-reanimated';

/** The view for content that enters, leaves or moves with an animation. */
export function NativeOnlyAnimatedView(props: ComponentProps<typeof Animated.View>) {
  return <Animated.View {...props} />;
}
