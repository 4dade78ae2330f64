import { useEffect, useRef } from 'react';

/** Calls back when the window stops showing two pages. */
export function useOnFold(isSplit: boolean, onFold: () => void): void {
  const wasSplit = useRef(isSplit);
  useEffect(() => {
    const folded = wasSplit.current && !isSplit;
    wasSplit.current = isSplit;
    if (folded) onFold();
  }, [isSplit, onFold]);
}
