import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { type InlineRect, useVideoDockStore } from '@/data/videoDock/videoDockStore';
import type { VideoPlayer } from '@/platform/videoPlayer';
import { DockChip } from './dockChip';
import {
  DOCK_THUMB_RADIUS,
  dockScale,
  frameTransform,
  INLINE_RADIUS,
  type Rect,
  toCenterOrigin,
} from './geometry';
import type { useDockTransition } from './motion';
import { useVideoDockSeams } from './seams';
import { VideoSurface } from './videoSurface';

/** Far enough to the left that nothing of it is in the window. */
export const OUT_OF_SIGHT = -10000;

const enterFullscreen = () => useVideoDockStore.getState().setPresentingFullscreen(true);
export const exitFullscreen = () => useVideoDockStore.getState().setPresentingFullscreen(false);

interface MovingSurfaceProps {
  player: VideoPlayer;
  isPlaying: boolean;
  /** The video's slot, where this view is laid out. */
  frame: InlineRect;
  thumb: Rect;
  clipTop: number;
  scrollY: SharedValue<number> | null;
  transition: ReturnType<typeof useDockTransition>;
  onDock: () => void;
}

/** The video over its slot, following the scrolled screen, or shrunk to the thumbnail of the bar. */
export function MovingSurface({
  player,
  isPlaying,
  frame,
  thumb,
  clipTop,
  scrollY,
  transition: { progress, opacity, dismissY },
  onDock,
}: MovingSurfaceProps) {
  const { testIDs } = useVideoDockSeams();
  const isInline = useVideoDockStore((state) => state.mode === 'inline');
  const hasFailed = useVideoDockStore((state) => state.playbackStatus === 'failed');
  const isFullscreen = useVideoDockStore((state) => state.isPresentingFullscreen);
  const isTouchable = isInline && !hasFailed;
  const dockedRadius = DOCK_THUMB_RADIUS / dockScale(frame);

  const move = useAnimatedStyle(() => {
    const scrollShift = scrollY ? (frame.scrollY ?? 0) - scrollY.get() : 0;
    const corner = frameTransform(frame, thumb, progress.get(), scrollShift);
    const { translateX, translateY, scale } = toCenterOrigin(
      corner.translateX,
      corner.translateY + dismissY.get(),
      corner.scale,
      frame.width,
      frame.height,
    );
    return {
      opacity: hasFailed ? 0 : opacity.get(),
      transform: [{ translateX: hasFailed ? OUT_OF_SIGHT : translateX }, { translateY }, { scale }],
    };
  });
  const radius = useAnimatedStyle(() => ({
    borderRadius: INLINE_RADIUS + (dockedRadius - INLINE_RADIUS) * progress.get(),
  }));

  return (
    <Animated.View
      testID={testIDs.host}
      pointerEvents={isTouchable ? 'auto' : 'none'}
      aria-hidden={!isTouchable}
      style={[
        {
          position: 'absolute',
          left: frame.x,
          top: frame.y - clipTop,
          width: frame.width,
          height: frame.height,
        },
        move,
      ]}
    >
      <VideoSurface
        player={player}
        nativeControls={isInline || isFullscreen}
        autoEnterPiP={isPlaying}
        onFullscreenEnter={enterFullscreen}
        onFullscreenExit={exitFullscreen}
        radiusStyle={radius}
        testID={testIDs.surface}
      />
      <DockChip
        progress={progress}
        interactive={isInline}
        surfaceHeight={frame.height}
        onPress={onDock}
      />
    </Animated.View>
  );
}
