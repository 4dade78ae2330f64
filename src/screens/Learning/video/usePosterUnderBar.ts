import { HeaderHeightContext } from 'expo-router/react-navigation';
import { use, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useUniwind } from 'uniwind';
import { useGlassTier } from '@/components/ui/theme';
import { isAndroid } from '@/platform/platformFacts';

/** The frame of a video, and whether something dark fills it. */
export type PosterLayout = { height: number; dark: boolean };

const ROW_HEIGHT = 44;
const CLOSE_REACH = 26;

type Place = {
  /** The whole bar, and the system's part of it. */
  barHeight: number;
  insetsTop: number;
  /** How far the content is scrolled, and where in it the poster lies. */
  offsetY: number;
  posterTop: number;
  posterHeight: number;
};

/** Which parts of a transparent bar lie over the poster. */
export function partsOverPoster(place: Place) {
  const { barHeight, insetsTop, offsetY, posterTop, posterHeight } = place;
  const isOver = (from: number, to = from) =>
    offsetY + from > posterTop && offsetY + to < posterTop + posterHeight;
  const middle = insetsTop + Math.max(0, Math.min(barHeight - insetsTop, ROW_HEIGHT)) / 2;
  return {
    title: isOver(middle),
    close: isOver(Math.max(0, middle - CLOSE_REACH), middle + CLOSE_REACH),
    status: isOver(insetsTop / 2),
  };
}

const NOTHING = { title: false, close: false, status: false };

/**
 * Where the bar is glass, the content scrolls beneath it, and what stands in the bar turns light
 * over a dark poster. Android's bar is never transparent.
 */
export function usePosterUnderBar(posterTop: number) {
  const isTransparent = !isAndroid;
  const { theme } = useUniwind();
  const isGlass = useGlassTier() === 'liquid' && theme !== 'dark';
  const barHeight = use(HeaderHeightContext) ?? 0;
  const { top: insetsTop } = useSafeAreaInsets();

  const offsetY = useRef<number>(undefined);
  const poster = useRef<PosterLayout>(null);
  const [parts, setParts] = useState(NOTHING);

  const measure = () => {
    if (!isTransparent) return;
    const { current: scrolled } = offsetY;
    const { dark = false, height: posterHeight = 0 } = poster.current ?? {};
    const next =
      scrolled !== undefined && dark
        ? partsOverPoster({ barHeight, insetsTop, offsetY: scrolled, posterTop, posterHeight })
        : NOTHING;
    setParts((known) =>
      known.title === next.title && known.close === next.close && known.status === next.status
        ? known
        : next,
    );
  };

  return {
    isTransparent,
    over: isTransparent && isGlass ? parts : NOTHING,
    onScroll: isTransparent
      ? ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
          offsetY.current = nativeEvent.contentOffset.y;
          measure();
        }
      : undefined,
    onPosterLayout: (layout: PosterLayout | null) => {
      poster.current = layout;
      measure();
    },
  };
}
