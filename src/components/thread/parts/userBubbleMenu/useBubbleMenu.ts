import { type RefObject, useEffect, useRef, useState } from 'react';
import type { HostInstance, LayoutChangeEvent } from 'react-native';
import { focusOn } from '@/platform/screenReader';
import type { BubbleAnchor } from './placeBubbleMenu';

const MENU_FOCUS_DELAY_MS = 180;

type Target = RefObject<HostInstance | null>;

/** Gives nothing for a view that has no place on the screen yet. */
export function measureBubbleAnchor(
  view: HostInstance | null,
  onMeasured: (anchor: BubbleAnchor) => void,
): void {
  view?.measureInWindow((x, y, width, height) => {
    if (width !== 0 || height !== 0) onMeasured({ x, y, width, height });
  });
}

/** The menu of one bubble: open while it has an anchor, placed once its height is known. */
export function useBubbleMenu() {
  const [anchor, setAnchor] = useState<BubbleAnchor | null>(null);
  const [menuHeight, setMenuHeight] = useState<number | null>(null);
  return {
    anchor,
    menuHeight,
    open: setAnchor,
    close: () => setAnchor(null),
    onMenuLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      if (nativeEvent.layout.height > 0) setMenuHeight(nativeEvent.layout.height);
    },
  };
}

/** Takes the screen reader into the menu, and back to the bubble when it closes. */
export function useBubbleMenuFocus(isPlaced: boolean, menuItem: Target, bubble: Target): void {
  const wasPlaced = useRef(false);
  useEffect(() => {
    if (isPlaced === wasPlaced.current) return;
    wasPlaced.current = isPlaced;
    const timer = setTimeout(() => focusOn(isPlaced ? menuItem : bubble), MENU_FOCUS_DELAY_MS);
    return () => clearTimeout(timer);
  }, [isPlaced, menuItem, bubble]);
}
