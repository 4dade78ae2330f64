import { type RefObject, useEffect, useRef, useState } from 'react';
import { type DockVideo, useVideoDockStore } from '@/data/videoDock/videoDockStore';
import { useSyncedRef } from '@/utils/react/useSyncedRef';
import type { ScreenNavigation } from './useDockOnLeave';

/** A screen that opens is laid out by then, whether or not its transition was reported. */
const OPENING_MS = 450;
/** The layout may settle late after a jump of the scrolled content. */
const REMEASURE_AFTER_MS = [150, 300] as const;

type ReceivingScreen = {
  navigation: ScreenNavigation;
  video: DockVideo | null;
  settlingRef: RefObject<boolean>;
  remeasureRef: RefObject<(() => void) | null>;
  scrollToRest: () => void;
};

/** Whether a docked video was sent back to a screen that only opens now. */
function isAwaitedBy(video: DockVideo | null): boolean {
  const { expandPending, mode, activeVideo } = useVideoDockStore.getState();
  return expandPending && mode === 'docked' && (!video || activeVideo?.id === video.id);
}

/** Takes the docked video back into its screen when the student asks for it. */
export function useTakeBack({
  navigation,
  video,
  settlingRef,
  remeasureRef,
  scrollToRest,
}: ReceivingScreen): void {
  const requestId = useVideoDockStore((state) => state.expandRequestId);
  const [isAwaited] = useState(() => isAwaitedBy(video));
  const isOpeningRef = useRef(isAwaited);
  const servedRef = useRef(isAwaited ? null : requestId);

  const remeasure = () => remeasureRef.current?.();
  const serve = () => {
    const { expandRequestId, activeVideo, mode } = useVideoDockStore.getState();
    if (isOpeningRef.current || expandRequestId === servedRef.current) return;
    if (video && video.id !== activeVideo?.id) {
      servedRef.current = expandRequestId;
      return;
    }
    if (!video || mode === 'hidden' || !navigation.isFocused()) return;

    servedRef.current = expandRequestId;
    scrollToRest();
    settlingRef.current = false;
    remeasure();
    requestAnimationFrame(remeasure);
    for (const delay of REMEASURE_AFTER_MS) setTimeout(remeasure, delay);
  };
  const serveRef = useSyncedRef(serve);

  // A request is served by whichever render finds the screen ready for it.
  useEffect(serve);

  useEffect(() => {
    const settle = () => {
      settlingRef.current = false;
      remeasureRef.current?.();
    };
    const finishOpening = () => {
      if (!isOpeningRef.current) return;
      isOpeningRef.current = false;
      serveRef.current();
    };
    const opening = setTimeout(finishOpening, OPENING_MS);
    const stop = [
      navigation.addListener('focus', () => {
        settle();
        serveRef.current();
      }),
      navigation.addListener('transitionEnd', ({ data }) => {
        settlingRef.current = false;
        if (data.closing) return;
        settle();
        finishOpening();
      }),
      navigation.addListener('gestureCancel', settle),
    ];
    return () => {
      clearTimeout(opening);
      for (const end of stop) end();
    };
  }, [navigation, settlingRef, remeasureRef, serveRef]);
}
