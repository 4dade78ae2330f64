import { type Href, useRouter } from 'expo-router';
import { useEffect, useMemo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import {
  type DockVideo,
  type InlineRect,
  useVideoDockStore,
} from '@/data/videoDock/videoDockStore';
import { DockBar } from './dockBar';
import {
  DOCK_EXIT_MS,
  type DockBounds,
  dockBarRect,
  dockThumbRect,
  surfaceClipTop,
} from './geometry';
import { useDockTransition } from './motion';
import { exitFullscreen, MovingSurface, OUT_OF_SIGHT } from './movingSurface';
import { playbackState } from './playbackState';
import { ScrollWatcher } from './scrollWatcher';
import { useVideoDockSeams } from './seams';
import { useVideoPlayerInstance } from './useVideoPlayerInstance';

const PROGRESS_INTERVAL_SECONDS = 0.5;

/** The shared player with its bar, above all screens. */
export function VideoDockOverlay({ video }: { video: DockVideo }) {
  const { onHaptic, presentationAbove } = useVideoDockSeams();
  const mode = useVideoDockStore((state) => state.mode);
  const playbackStatus = useVideoDockStore((state) => state.playbackStatus);
  const scrollY = useVideoDockStore((state) => state.slotScrollY);
  const { frame, bounds } = useDockPlaces();
  const transition = useDockTransition(mode);
  const returnToLesson = useReturnToLesson(video);
  const { player, isPlaying, savePosition } = useVideoPlayerInstance(video, {
    timeUpdateInterval: mode === 'docked' ? PROGRESS_INTERVAL_SECONDS : 0,
  });
  useEffect(() => exitFullscreen, []);

  const clipTop = surfaceClipTop(bounds);
  const bar = dockBarRect(bounds);
  const thumb = dockThumbRect(bounds, frame);

  const dock = () => {
    savePosition();
    useVideoDockStore.getState().dock();
  };

  const finishClosing = () => {
    const { activeVideo, close } = useVideoDockStore.getState();
    if (!activeVideo) return;
    if (activeVideo.id !== video.id) {
      // Another video was started while this one slid away.
      transition.dismissY.set(0);
      return;
    }
    savePosition();
    player.pause();
    playbackState.isPlaying = false;
    close();
  };
  const slideAway = () => {
    onHaptic?.();
    transition.dismissY.set(
      withTiming(bar.height, { duration: DOCK_EXIT_MS }, (isFinished) => {
        'worklet';
        if (isFinished) scheduleOnRN(finishClosing);
      }),
    );
  };

  return (
    <>
      {mode === 'inline' && scrollY ? (
        <ScrollWatcher frame={frame} bounds={bounds} scrollY={scrollY} onDock={dock} />
      ) : null}
      <View
        pointerEvents={presentationAbove ? 'none' : 'box-none'}
        aria-hidden={presentationAbove}
        style={[StyleSheet.absoluteFill, presentationAbove && styles.covered]}
      >
        <DockBar
          bar={bar}
          thumb={thumb}
          width={bounds.width}
          insetRight={bounds.insets.right}
          title={video.title}
          subtitle={video.subtitle}
          player={player}
          progress={transition.progress}
          dismissY={transition.dismissY}
          interactive={mode === 'docked' && !presentationAbove}
          onReturnToLesson={returnToLesson}
          onClose={slideAway}
          playbackStatus={playbackStatus}
          onRetry={useVideoDockStore.getState().requestRetry}
        />
        <View pointerEvents="box-none" style={[styles.clip, { top: clipTop }]}>
          <MovingSurface
            player={player}
            isPlaying={isPlaying}
            frame={frame}
            thumb={thumb}
            clipTop={clipTop}
            scrollY={scrollY}
            transition={transition}
            onDock={dock}
          />
        </View>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  covered: { opacity: 0, transform: [{ translateX: OUT_OF_SIGHT }] },
  clip: { position: 'absolute', left: 0, right: 0, bottom: 0, overflow: 'hidden' },
});

/** Where the video's slot lies, and the window around it. */
function useDockPlaces(): { frame: InlineRect; bounds: DockBounds } {
  const { width, height } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const slot = useVideoDockStore((state) => state.inlineRect);
  const contentTop = useVideoDockStore((state) => state.slotContentTop) ?? undefined;
  return useMemo(
    () => ({
      // A video that was started without a slot counts as a wide one at the top of the window.
      frame: slot ?? { x: 0, y: insets.top, width, height: (width * 9) / 16, scrollY: 0 },
      bounds: { width, height, insets, contentTop },
    }),
    [slot, width, height, insets, contentTop],
  );
}

function useReturnToLesson({ returnTo }: DockVideo) {
  const { presentationAbove, routeAboveTabs, resolveHref } = useVideoDockSeams();
  const router = useRouter();

  return () => {
    if (presentationAbove) return;
    if (returnTo) {
      const href = (resolveHref?.(returnTo) ?? returnTo) as Href;
      if (routeAboveTabs) router.dismissTo(href);
      else router.navigate(href);
    }
    useVideoDockStore.getState().requestExpand();
  };
}
