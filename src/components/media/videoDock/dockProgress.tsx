import { View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { useVideoPlayerEvent, type VideoPlayer } from '@/platform/videoPlayer';
import { DOCK_HEIGHT, DOCK_PROGRESS_BOTTOM, DOCK_PROGRESS_HEIGHT } from './geometry';

interface DockProgressProps {
  player: VideoPlayer;
  left: number;
  right: number;
  testID: string;
}

/** Part of the video that has been played; 0 for a live stream and before its length is known. */
function playedFraction(currentTime: number, duration: number): number {
  if (!Number.isFinite(duration) || duration <= 0) return 0;
  return Math.max(0, Math.min(currentTime / duration, 1));
}

/** How far the video has come. It moves without being rendered again. */
export function DockProgress({ player, left, right, testID }: DockProgressProps) {
  const fraction = useSharedValue(0);
  const width = useSharedValue(0);

  useVideoPlayerEvent(player, 'timeUpdate', ({ currentTime }) =>
    fraction.set(playedFraction(currentTime, player.duration)),
  );
  useVideoPlayerEvent(player, 'sourceChange', () => fraction.set(0));

  const fill = useAnimatedStyle(() => ({
    transform: [
      { translateX: ((fraction.get() - 1) * width.get()) / 2 },
      { scaleX: fraction.get() },
    ],
  }));
  return (
    <View
      testID={testID}
      pointerEvents="none"
      className="bg-primary/20 absolute overflow-hidden rounded-full"
      style={{
        left,
        right,
        top: DOCK_HEIGHT - DOCK_PROGRESS_BOTTOM - DOCK_PROGRESS_HEIGHT,
        height: DOCK_PROGRESS_HEIGHT,
      }}
    >
      <Animated.View
        className="bg-primary flex-1 rounded-full"
        style={fill}
        onLayout={({ nativeEvent }) => width.set(nativeEvent.layout.width)}
      />
    </View>
  );
}
