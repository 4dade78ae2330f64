import { useEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent, ScrollView } from 'react-native';

/** Shows the scroll bar for a moment, once, when not everything fits on the screen. */
export function useScrollHint(isLaidOut: boolean) {
  const scrollView = useRef<ScrollView>(null);
  const [viewHeight, setViewHeight] = useState(0);
  const [contentHeight, setContentHeight] = useState(0);
  const isDue = isLaidOut && viewHeight > 0 && contentHeight > viewHeight;
  const isDone = useRef(false);

  useEffect(() => {
    if (!isDue || isDone.current) return;
    isDone.current = true;
    scrollView.current?.flashScrollIndicators();
  }, [isDue]);

  return {
    ref: scrollView,
    onLayout: (event: LayoutChangeEvent) => setViewHeight(event.nativeEvent.layout.height),
    onContentSizeChange: (_width: number, height: number) => setContentHeight(height),
  };
}
