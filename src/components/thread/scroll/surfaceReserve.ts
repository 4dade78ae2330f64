import { type RefObject, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { ListRef } from '@/components/ui/list';
import { useSyncedRef } from '@/utils/react/useSyncedRef';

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

/** How far a list can still be scrolled, clear space included. */
function distanceFromEnd(list: ListRef): number {
  const { contentLength, scroll, scrollLength } = list.getState();
  return contentLength - scroll - scrollLength;
}

interface SurfaceReserveOptions {
  /** How far the surface in the composer's slot rises above the composer. */
  excess: number;
  listRef: RefObject<ListRef | null>;
  /** Whether the end of what has been said is in view. */
  isAtEnd: () => boolean;
  /** Where the list has to stand at least for that. */
  getEndOffset: () => number;
  /** The list is being moved by other rules. */
  getTravelOwned: () => boolean;
}

/**
 * Space at the thread's end for a surface over it: there at once, and a list at its end goes along;
 * gone when nobody sees it go.
 */
export function useSurfaceReserve({
  excess,
  listRef,
  isAtEnd,
  getEndOffset,
  getTravelOwned,
}: SurfaceReserveOptions) {
  const [held, setHeld] = useState(excess);
  const reserve = Math.max(held, excess);
  const endGlide = useRef(() => {});
  const latestEndOffset = useSyncedRef(getEndOffset);

  const drop = () => {
    endGlide.current();
    setHeld(excess);
  };

  /** Once the space has been laid out. */
  const goAlong = () => {
    const frame = requestAnimationFrame(() => {
      const list = listRef.current;
      const offset = latestEndOffset.current();
      if (list && offset > list.getState().scroll) {
        void list.scrollToOffset({ offset, animated: true });
      }
    });
    return () => cancelAnimationFrame(frame);
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: only a surface that grows or shrinks counts
  useLayoutEffect(() => {
    const list = listRef.current;
    if (list && excess > held) {
      // Judged by the measures from before.
      const hasToFollow = isAtEnd();
      drop();
      return hasToFollow ? goAlong() : undefined;
    }
    const shrink = {
      distanceFromEnd: list ? distanceFromEnd(list) : 0,
      prevExcess: held,
      nextExcess: excess,
    };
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
      const list = listRef.current;
      if (!list || surplus <= 0) return;
      if (distanceFromEnd(list) >= surplus - StyleSheet.hairlineWidth) drop();
    },
    onDragStart() {
      if (reserve > excess) drop();
    },
  };
}
