import { useEffect, useRef } from 'react';

interface EndReached {
  rowCount: number;
  /** More can be asked for now. */
  isReady: boolean;
  onLoadMore: () => void;
}

/** For a list's `onEndReached`: one page for each time that the end is reached. */
export function useEndReached({ rowCount, isReady, onLoadMore }: EndReached) {
  const isAsked = useRef(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: either change ends the last request
  useEffect(() => {
    isAsked.current = false;
  }, [rowCount, isReady]);

  const ask = () => {
    if (isAsked.current) return;
    isAsked.current = true;
    onLoadMore();
  };
  return isReady ? ask : undefined;
}
