import { Text, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import type { VideoDockState } from '@/data/videoDock/videoDockStore';
import type { VideoPlayer } from '@/platform/videoPlayer';
import { DockPressable } from './dockPressable';
import { DockProgress } from './dockProgress';
import {
  DOCK_GAP,
  DOCK_HEIGHT,
  DOCK_PAD,
  DOCK_PROGRESS_BOTTOM,
  DOCK_PROGRESS_HEIGHT,
  DOCK_SUBTITLE_MIN_WIDTH,
  DOCK_THUMB_RADIUS,
  DOCK_TOUCH_TARGET,
  type Rect,
} from './geometry';
import { useVideoDockSeams } from './seams';

interface DockBarProps {
  bar: Rect;
  thumb: Rect;
  /** Of the window. */
  width: number;
  insetRight: number;
  title: string;
  subtitle?: string;
  player: VideoPlayer;
  /** 0 inline, 1 docked. */
  progress: SharedValue<number>;
  /** How far the bar has slid down while it closes. */
  dismissY: SharedValue<number>;
  interactive: boolean;
  onReturnToLesson: () => void;
  onClose: () => void;
  playbackStatus?: VideoDockState['playbackStatus'];
  onRetry?: () => void;
}

/** Two lines must fit beside the thumbnail at any font size. */
const MAX_FONT_SCALE = 1.3;

const touchTarget = { minWidth: DOCK_TOUCH_TARGET, height: DOCK_TOUCH_TARGET };

/** The bar at the bottom of every screen while a video plays there. */
export function DockBar({
  bar,
  thumb,
  width,
  insetRight,
  title,
  subtitle,
  player,
  progress,
  dismissY,
  interactive,
  onReturnToLesson,
  onClose,
  playbackStatus = 'idle',
  onRetry,
}: DockBarProps) {
  const { strings, icons, testIDs } = useVideoDockSeams();
  // A keyboard must not reach what can't be seen.
  const tabIndex = interactive ? 0 : -1;
  const hasFailed = playbackStatus === 'failed';
  const textStart = thumb.x + thumb.width + DOCK_GAP;
  const showsSubtitle = !hasFailed && subtitle && width >= DOCK_SUBTITLE_MIN_WIDTH;

  const slide = useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [{ translateY: (1 - progress.get()) * bar.height + dismissY.get() }],
  }));

  return (
    <Animated.View
      testID={testIDs.bar}
      role="toolbar"
      pointerEvents={interactive ? 'box-none' : 'none'}
      aria-hidden={!interactive}
      className="bg-card absolute"
      style={[{ left: bar.x, top: bar.y, width: bar.width, height: bar.height }, slide]}
    >
      <View className="bg-border absolute inset-x-0 top-0 h-px" />
      <View
        pointerEvents="box-none"
        className="flex-row items-center"
        style={{ height: DOCK_HEIGHT }}
      >
        <DockPressable
          testID={testIDs.barBody}
          tabIndex={tabIndex}
          role="button"
          aria-label={title}
          accessibilityHint={strings.returnToLesson}
          onPress={onReturnToLesson}
          className="flex-1 justify-center"
          style={{
            height: DOCK_HEIGHT,
            paddingLeft: textStart,
            paddingRight: DOCK_GAP,
            paddingBottom: DOCK_PROGRESS_BOTTOM + DOCK_PROGRESS_HEIGHT,
          }}
        >
          <Text
            numberOfLines={1}
            maxFontSizeMultiplier={MAX_FONT_SCALE}
            className="text-foreground font-sans-medium text-sm font-medium"
          >
            {title}
          </Text>
          {showsSubtitle ? (
            <Text
              numberOfLines={1}
              maxFontSizeMultiplier={MAX_FONT_SCALE}
              className="text-muted-foreground mt-0.5 font-sans text-xs"
            >
              {subtitle}
            </Text>
          ) : null}
          {hasFailed ? (
            <Text
              testID={testIDs.dockError}
              numberOfLines={1}
              maxFontSizeMultiplier={MAX_FONT_SCALE}
              className="text-destructive-text mt-0.5 font-sans text-xs"
            >
              {strings.playbackError}
            </Text>
          ) : null}
        </DockPressable>
        {hasFailed ? (
          <DockPressable
            testID={testIDs.dockRetry}
            tabIndex={tabIndex}
            role="button"
            aria-label={strings.retryA11y}
            onPress={onRetry}
            className="items-center justify-center px-2"
            style={touchTarget}
          >
            <Text
              numberOfLines={1}
              maxFontSizeMultiplier={MAX_FONT_SCALE}
              className="text-primary-text font-sans-medium text-sm font-medium"
            >
              {strings.retry}
            </Text>
          </DockPressable>
        ) : null}
        <DockPressable
          testID={testIDs.close}
          tabIndex={tabIndex}
          role="button"
          aria-label={strings.close}
          onPress={onClose}
          className="items-center justify-center"
          style={[touchTarget, { marginRight: DOCK_PAD + insetRight }]}
        >
          <icons.close size={20} />
        </DockPressable>
      </View>
      <View
        pointerEvents="none"
        className={hasFailed ? 'bg-muted absolute' : 'absolute bg-black'}
        style={{
          left: thumb.x,
          top: thumb.y - bar.y,
          width: thumb.width,
          height: thumb.height,
          borderRadius: DOCK_THUMB_RADIUS,
        }}
      />
      {hasFailed ? null : (
        <DockProgress
          player={player}
          left={textStart}
          right={DOCK_PAD + insetRight}
          testID={testIDs.progress}
        />
      )}
    </Animated.View>
  );
}
