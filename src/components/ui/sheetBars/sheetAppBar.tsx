import { View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { Text } from '../variantText';
import { SheetCloseButton, type SheetCloseProps } from './sheetCloseBar';

interface SheetAppBarProps extends SheetCloseProps {
  title: string;
  /** From `useTitleFade`. */
  titleProgress: SharedValue<number>;
}

/** The bar on top of a sheet whose big title scrolls away under it. */
export function SheetAppBar({ title, titleProgress, ...close }: SheetAppBarProps) {
  const fade = useAnimatedStyle(() => ({ opacity: titleProgress.get() }));
  return (
    <View className="bg-background h-16 flex-row items-center gap-5 ps-1 pe-4">
      <SheetCloseButton {...close} />
      {/* The big title is the one that screen readers know. */}
      <Animated.View aria-hidden style={fade} className="min-w-0 flex-1">
        <Text numberOfLines={1} className="font-semibold">
          {title}
        </Text>
      </Animated.View>
      <Animated.View style={fade} className="bg-border absolute inset-x-0 bottom-0 h-px" />
    </View>
  );
}
