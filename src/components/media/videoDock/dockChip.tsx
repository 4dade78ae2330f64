import { View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { DockPressable } from './dockPressable';
import { DOCK_CHIP_SIZE, dockChipTargetRect } from './geometry';
import { useVideoDockSeams } from './seams';

interface DockChipProps {
  /** 0 inline, 1 docked. */
  progress: SharedValue<number>;
  interactive: boolean;
  surfaceHeight: number;
  os?: 'android' | 'ios';
  onPress: () => void;
}

/** The round button on an inline video that sends it to the dock. */
export function DockChip({
  progress,
  interactive,
  surfaceHeight,
  os = 'android',
  onPress,
}: DockChipProps) {
  const { strings, icons, testIDs } = useVideoDockSeams();
  const { top, right, size } = dockChipTargetRect(os, surfaceHeight);
  const fade = useAnimatedStyle(() => ({ opacity: 1 - progress.get() }));

  return (
    <Animated.View
      pointerEvents={interactive ? 'box-none' : 'none'}
      aria-hidden={!interactive}
      style={[{ position: 'absolute', top, right, width: size, height: size }, fade]}
    >
      <DockPressable
        tabIndex={interactive ? 0 : -1}
        role="button"
        aria-label={strings.dock}
        testID={testIDs.dockChip}
        onPress={onPress}
        className="flex-1 items-center justify-center"
      >
        <View
          className="items-center justify-center rounded-full bg-black/55"
          style={{ width: DOCK_CHIP_SIZE, height: DOCK_CHIP_SIZE }}
        >
          <icons.dock size={18} />
        </View>
      </DockPressable>
    </Animated.View>
  );
}
