import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react';
import type { SharedValue } from 'react-native-reanimated';
import type { ListRef } from '@/components/ui/list';
import { useSyncedRef } from '@/utils/react/useSyncedRef';
import { OLDER_SLOT_HEIGHT } from '../threadLayout';

interface GeometryOptions {
  listRef: RefObject<ListRef | null>;
  conversationKey: string | undefined;
  hasMore: boolean;
  headerSizeRef: RefObject<number>;
  /** The space kept below a pinned message for its answer. */
  reserveSizeRef: RefObject<number>;
  paddingTopRef: RefObject<number>;
  /** What belongs to the content below its last row. */
  endGapRef: RefObject<number>;
  /** Where the content ends, -1 until that is known; without it nothing is measured. */
  contentEnd?: SharedValue<number>;
  /** The same with the reserve. */
  listEndRef: RefObject<number>;
}

function knownTotalSize(list: ListRef): number {
  const { data, positionAtIndex, sizeAtIndex } = list.getState();
  const last = data.length - 1;
  const size = last < 0 ? undefined : sizeAtIndex(last);
  return size === undefined ? -1 : positionAtIndex(last) + size;
}

/** Keeps in mind where a thread's content ends, clear space left out. */
export function useThreadGeometrySignals({
  conversationKey,
  hasMore,
  listRef,
  ...options
}: GeometryOptions): void {
  const latest = useSyncedRef(options);
  const totalSize = useRef(-1);

  const sync = () => {
    const { contentEnd, listEndRef, ...refs } = latest.current;
    if (!contentEnd || totalSize.current < 0) return;
    const end =
      refs.paddingTopRef.current +
      refs.headerSizeRef.current +
      totalSize.current +
      refs.endGapRef.current;
    contentEnd.set(end);
    listEndRef.current = end + refs.reserveSizeRef.current;
  };
  useLayoutEffect(sync);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the estimate serves until the first report
  useLayoutEffect(() => {
    options.headerSizeRef.current = hasMore ? OLDER_SLOT_HEIGHT : 0;
  }, []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each conversation is measured anew
  useEffect(() => {
    const list = listRef.current;
    if (!list || conversationKey === undefined) return;
    const { contentEnd, listEndRef, headerSizeRef, reserveSizeRef } = latest.current;
    contentEnd?.set(-1);
    listEndRef.current = -1;
    const follow = (ref: RefObject<number>) => (size: number | undefined) => {
      ref.current = size ?? 0;
      sync();
    };
    totalSize.current = knownTotalSize(list);
    sync();
    const { listen } = list.getState();
    const stops = [
      listen('headerSize', follow(headerSizeRef)),
      listen('totalSize', follow(totalSize)),
      listen('anchoredEndSpaceSize', follow(reserveSizeRef)),
    ];
    return () => {
      for (const stop of stops) stop();
    };
  }, [listRef, latest, conversationKey]);
}
