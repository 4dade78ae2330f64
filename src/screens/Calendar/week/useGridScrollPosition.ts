import { type RefObject, useEffectEvent, useLayoutEffect, useState } from 'react';
import type { ScrollView } from 'react-native';

/**
 * Jumps to an offset before the content is first seen, and again whenever the key changes.
 * @param targetOffset asked each time
 */
export function useGridScrollPosition(
  scrollView: RefObject<ScrollView | null>,
  targetOffset: () => number,
  key: string,
) {
  const [isPositioned, setIsPositioned] = useState(false);
  const jump = useEffectEvent(() => {
    scrollView.current?.scrollTo({ y: targetOffset(), animated: false });
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: the key says when to jump again
  useLayoutEffect(() => {
    if (isPositioned) jump();
  }, [isPositioned, key]);

  const onContentSizeChange = (_width: number, height: number) => {
    if (height > 0) setIsPositioned(true);
  };
  return { isPositioned, onContentSizeChange };
}
