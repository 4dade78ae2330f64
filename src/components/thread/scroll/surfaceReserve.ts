import { type RefObject, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { ListRef } from '@/components/ui/list';

const GLIDE_LIMIT_MS = 600;

type Shrink = { distanceFromEnd: number; prevExcess: number; nextExcess: number };

/** Space below the end can go at once when it is out of sight; else the list has to leave it first. */
export function retireSurfaceReserve({
  distanceFromEnd,
  prevExcess,
  nextExcess,
}: Shrink): 'drop' | 'glide-then-drop' {
  const shrink = prevExcess - nextExcess;
  return shrink <= 0 || distanceFromEnd >= shrink ? 'drop' : 'glide-then-drop';
}

export const glideDistance = (
  distanceFromEnd: number,
  prevExcess: number,
  nextExcess: number,
): number => Math.max(0, prevExcess - nextExcess - distanceFromEnd);

interface SurfaceReserveOptions {
  /** How far the surface in the composer's slot rises above the composer. */
  excess: number;
  listRef: RefObject<ListRef | null>;
  getDistanceFromEnd: () => number;
  /** The list is being moved by other rules. */
  getTravelOwned: () => boolean;
}

/** Space at the thread's end for a surface over it: there at once, gone when nobody sees it go. */
export function useSurfaceReserve({
  excess,
  listRef,
  getDistanceFromEnd,
  getTravelOwned,
}: SurfaceReserveOptions) {
  const [held, setHeld] = useState(excess);
  const reserve = Math.max(held, excess);
  const endGlide = useRef(() => {});

  const drop = () => {
    endGlide.current();
    setHeld(excess);
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: only a surface that grows or shrinks counts
  useLayoutEffect(() => {
    const list = listRef.current;
    const shrink = { distanceFromEnd: getDistanceFromEnd(), prevExcess: held, nextExcess: excess };
    if (!list || getTravelOwned() || retireSurfaceReserve(shrink) === 'drop') return drop();

    const distance = glideDistance(shrink.distanceFromEnd, held, excess);
    const timer = setTimeout(drop, GLIDE_LIMIT_MS);
    let isOver = false;
    endGlide.current = () => {
      isOver = true;
      clearTimeout(timer);
    };
    const retire = () => {
      if (!isOver) drop();
    };
    const offset = Math.max(0, list.getState().scroll - distance);
    list.scrollToOffset({ offset, animated: true }).then(retire, () => {});
    return () => endGlide.current();
  }, [excess]);

  return {
    reserve,
    onScrolled() {
      const surplus = reserve - excess;
      if (surplus > 0 && getDistanceFromEnd() >= surplus - StyleSheet.hairlineWidth) drop();
    },
    onDragStart() {
      if (reserve > excess) drop();
    },
  };
}
