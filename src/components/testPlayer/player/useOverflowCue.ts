import { useEffect, useRef, useState } from 'react';
import type {
  LayoutChangeEvent,
  NativeScrollEvent,
  NativeSyntheticEvent,
  ScrollView,
} from 'react-native';

const NO_SIZE = { width: 0, height: 0 };

/**
 * Measures a question's pane and tells when part of the question is hidden below its edge. Only a
 * pane that is wider than high needs to say so: there the edge looks like the question's end.
 */
export function useOverflowCue(questionId: string) {
  const pane = useRef<ScrollView>(null);
  const [viewport, setViewport] = useState(NO_SIZE);
  const [contentHeight, setContentHeight] = useState(0);
  const [isAtEnd, setIsAtEnd] = useState(false);
  /** The question whose picture has its real shape. */
  const [shapedId, setShapedId] = useState<string>();
  const overflows =
    shapedId === questionId &&
    viewport.width > viewport.height &&
    viewport.height > 0 &&
    contentHeight > viewport.height + 1;

  useEffect(() => {
    if (overflows) pane.current?.flashScrollIndicators();
  }, [overflows]);

  return {
    pane,
    viewport,
    isCued: overflows && !isAtEnd,
    onShape: () => setShapedId(questionId),
    paneProps: {
      ref: pane,
      scrollEventThrottle: 16,
      onLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
        setViewport((known) =>
          known.width === layout.width && known.height === layout.height
            ? known
            : { width: layout.width, height: layout.height },
        ),
      onContentSizeChange: (_: number, height: number) => {
        setContentHeight(height);
        setIsAtEnd(false);
      },
      onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
        const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
        setIsAtEnd(contentOffset.y + layoutMeasurement.height >= contentSize.height - 1);
      },
    },
  };
}
