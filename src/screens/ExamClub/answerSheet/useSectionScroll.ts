import { useRef, useState } from 'react';
import type { ScrollView, ScrollViewProps } from 'react-native';

/** Brings the student back to where they were in a section when they return to it. */
export function useSectionScroll(firstSection: string) {
  const view = useRef<ScrollView>(null);
  const [offsets] = useState(() => new Map<string, number>());
  const shown = useRef(firstSection);
  const height = useRef(0);
  /** Where the section that was just opened is to stand once it is laid out. */
  const awaited = useRef<number>(undefined);

  const jumpTo = (y: number) => view.current?.scrollTo({ y, animated: false });

  const scrollProps: ScrollViewProps & { ref: typeof view } = {
    ref: view,
    scrollEventThrottle: 16,
    onLayout: ({ nativeEvent }) => {
      height.current = nativeEvent.layout.height;
    },
    onScroll: ({ nativeEvent }) => {
      offsets.set(shown.current, nativeEvent.contentOffset.y);
    },
    onScrollBeginDrag: () => {
      awaited.current = undefined;
    },
    onContentSizeChange: (_width, contentHeight) => {
      if (awaited.current === undefined) return;
      jumpTo(Math.min(awaited.current, Math.max(0, contentHeight - height.current)));
      awaited.current = undefined;
    },
  };

  const openSection = (section: string) => {
    const offset = offsets.get(section) ?? 0;
    shown.current = section;
    awaited.current = offset;
    jumpTo(offset);
  };

  return { scrollProps, openSection };
}
