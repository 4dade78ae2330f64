import { createContext, use, useLayoutEffect, useMemo, useReducer, useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { roomBelowComposer } from './threadLayout';

/** The room that composer and slot surface take from the thread behind them. */
export type ComposerFloat = {
  floating: boolean;
  composerHeight: number;
  /** The height of a floating composer. */
  overlap: number;
  setOverlap(height: number): void;
  /** How far the surface in the composer's slot rises above the composer. */
  surfaceExcess: number;
  setSurfaceHeight(height: number): void;
  /** A message list makes that room inside its own content. */
  timelineClaimed: boolean;
  claimTimeline(delta: 1 | -1): void;
};

const ignore = () => {};

export const ComposerFloatContext = createContext<ComposerFloat>({
  floating: false,
  composerHeight: 0,
  overlap: 0,
  setOverlap: ignore,
  surfaceExcess: 0,
  setSurfaceHeight: ignore,
  timelineClaimed: false,
  claimTimeline: ignore,
});

export const slotSurfaceExcess = (surfaceHeight: number, composerBand: number): number =>
  Math.max(0, surfaceHeight - Math.max(0, composerBand));

export function useComposerFloat(floating: boolean): ComposerFloat {
  const { bottom } = useSafeAreaInsets();
  const [bandHeight, setOverlap] = useState(0);
  const [surfaceHeight, setSurfaceHeight] = useState(0);
  const [claims, claimTimeline] = useReducer((count: number, delta: 1 | -1) => count + delta, 0);
  return useMemo(
    () => ({
      floating,
      composerHeight: bandHeight,
      overlap: floating ? bandHeight : 0,
      setOverlap,
      surfaceExcess: slotSurfaceExcess(surfaceHeight, bandHeight - roomBelowComposer(bottom)),
      setSurfaceHeight,
      timelineClaimed: claims > 0,
      claimTimeline,
    }),
    [floating, bandHeight, surfaceHeight, bottom, claims],
  );
}

/** For a message list: it makes room for the composer itself while it is mounted. */
export function useClaimComposerOverlap(): Pick<ComposerFloat, 'overlap' | 'surfaceExcess'> {
  const { overlap, surfaceExcess, claimTimeline } = use(ComposerFloatContext);
  useLayoutEffect(() => {
    claimTimeline(1);
    return () => claimTimeline(-1);
  }, [claimTimeline]);
  return { overlap, surfaceExcess };
}
