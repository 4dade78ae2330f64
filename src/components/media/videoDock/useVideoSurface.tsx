import { useNavigation } from 'expo-router';
import { type ReactElement, useRef, useState } from 'react';
import { type DockVideo, useVideoDockStore } from '@/data/videoDock/videoDockStore';
import { DockedPlaceholder } from './dockedPlaceholder';
import { type ScreenNavigation, useDockOnLeave } from './useDockOnLeave';
import { useSlotScroll } from './useSlotScroll';
import { useTakeBack } from './useTakeBack';
import { nextSlotToken, VideoSlot } from './videoSlot';

type VideoSurfaceOptions = {
  /** Where in the window the screen's content starts, below its header. */
  contentTop?: number;
  /** The top inset at which the scrolled content rests. */
  restingInsetTop?: number | null;
  /** Another press on the screen's tab also leads back to the tab's first screen. */
  popToRootOnTabRepeat?: boolean;
};

/** In the slot's own background the video's place shows no poster through while it plays. */
export const INLINE_SLOT_CLASS = 'flex-1 bg-background';

/** Connects a screen that has a video with the app's one player. */
export function useVideoSurface(
  video: DockVideo | null,
  { contentTop, restingInsetTop = null, popToRootOnTabRepeat = false }: VideoSurfaceOptions = {},
) {
  const navigation = useNavigation<ScreenNavigation>();
  const [token] = useState(nextSlotToken);
  const remeasureRef = useRef<(() => void) | null>(null);
  const settlingRef = useRef(false);
  const { scrollRef, onScroll, slotScrollY, scrollToRest } = useSlotScroll(restingInsetTop);

  const mode = useVideoDockStore((state) =>
    video && state.activeVideo?.id === video.id ? state.mode : 'hidden',
  );
  const activeStatus = useVideoDockStore((state) => state.playbackStatus);
  const retry = useVideoDockStore((state) => state.requestRetry);
  const requestExpand = useVideoDockStore((state) => state.requestExpand);
  const ownsActiveVideo = mode !== 'hidden';
  const isInlineHere = mode === 'inline';
  const isDockedHere = mode === 'docked';

  useDockOnLeave({
    navigation,
    videoId: video?.id,
    token,
    settlingRef,
    popToRootOnTabRepeat,
  });
  useTakeBack({ navigation, video, settlingRef, remeasureRef, scrollToRest });

  const play = () => {
    if (!video) return;
    remeasureRef.current?.();
    useVideoDockStore.getState().play({ ...video });
  };

  const playerSlot: ReactElement | undefined = video ? (
    <VideoSlot
      ownerId={video.id}
      scrollY={slotScrollY}
      remeasureRef={remeasureRef}
      settlingRef={settlingRef}
      contentTop={contentTop}
      token={token}
      isVisible={navigation.isFocused}
      className={isInlineHere ? INLINE_SLOT_CLASS : 'flex-1'}
      pointerEvents={ownsActiveVideo ? 'auto' : 'none'}
    >
      {isDockedHere ? <DockedPlaceholder onPress={requestExpand} /> : null}
    </VideoSlot>
  ) : undefined;

  return {
    play,
    playbackStatus: ownsActiveVideo ? activeStatus : ('idle' as const),
    retry,
    onScroll,
    scrollRef,
    playerSlot,
    isInlineHere,
    isDockedHere,
    ownsActiveVideo,
  };
}

export type VideoSurfaceHandle = ReturnType<typeof useVideoSurface>;
