import { useEffect, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollViewProps } from 'react-native';
import type { ListRef } from '@/components/ui/list';
import { useSyncedRef } from '@/utils/react/useSyncedRef';

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;
type ScrollHandlers = Pick<ScrollViewProps, 'onScroll' | 'onScrollToTop' | 'onMomentumScrollEnd'>;

/** Tells a list where its scroll view has come to rest, when it was moved past the list's knowledge. */
export function createSettledOffsetResync(getList: () => ListRef | null, driving: () => boolean) {
  let missed: number | null = null;

  const landed = (offset: number) => {
    const list = getList();
    if (!list || missed !== offset || list.getState().scroll === offset) return;
    missed = null;
    void list.scrollToOffset({ offset, animated: false });
  };
  const settle = ({ nativeEvent }: ScrollEvent) => {
    if (!driving()) landed(nativeEvent.contentOffset.y);
  };

  return {
    landed,
    reset() {
      missed = null;
    },
    wrap: (own: ScrollHandlers): Required<ScrollHandlers> => ({
      onScroll(event) {
        own.onScroll?.(event);
        const { y } = event.nativeEvent.contentOffset;
        const list = getList();
        missed = list && list.getState().scroll !== y ? y : null;
      },
      onScrollToTop(event) {
        own.onScrollToTop?.(event);
        settle(event);
      },
      onMomentumScrollEnd(event) {
        own.onMomentumScrollEnd?.(event);
        settle(event);
      },
    }),
  };
}

export function useSettledOffsetResync(
  getList: () => ListRef | null,
  resetKey: string | undefined,
  driving: () => boolean,
) {
  const latest = useSyncedRef({ getList, driving });
  const [resync] = useState(() =>
    createSettledOffsetResync(
      () => latest.current.getList(),
      () => latest.current.driving(),
    ),
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: another conversation has other offsets
  useEffect(() => resync.reset, [resync, resetKey]);
  return resync;
}
