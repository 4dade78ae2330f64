import { type RefObject, useEffect, useState } from 'react';
import type { ListRef } from '@/components/ui/list';
import { useSyncedRef } from '@/utils/react/useSyncedRef';
import type { ThreadKeyboard } from '../../threadKeyboard';
import { createTravelDriver } from './createTravelDriver';
import { useListRamp } from './listRamp';

interface TravelDriverOptions {
  listRef: RefObject<ListRef | null>;
  paddingTopRef: RefObject<number>;
  headerSizeRef: RefObject<number>;
  reserveSizeRef: RefObject<number>;
  keyboardInsetRef: RefObject<number>;
  keyboard: ThreadKeyboard;
  /** A change ends every travel. */
  resetKey: string | undefined;
  onLanded: (offset: number) => void;
}

/** Moves a thread's list as one with keyboard and composer. */
export function useTravelDriver({ resetKey, ...options }: TravelDriverOptions) {
  const { ramp, commitStyle } = useListRamp(options.keyboard);
  const latest = useSyncedRef(options);
  const [driver] = useState(() =>
    createTravelDriver(() => {
      const { current } = latest;
      return {
        list: current.listRef.current,
        paddingTop: current.paddingTopRef.current,
        headerSize: current.headerSizeRef.current,
        reserveSize: current.reserveSizeRef.current,
        keyboardInset: current.keyboardInsetRef.current,
        keyboard: current.keyboard,
        onLanded: current.onLanded,
      };
    }, ramp),
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: ends what the key before has begun
  useEffect(() => driver.cancel, [driver, resetKey]);
  return { ...driver, attach: ramp.attach, commitStyle };
}
