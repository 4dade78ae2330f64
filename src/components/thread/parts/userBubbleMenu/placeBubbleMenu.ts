/** In window coordinates. */
export type BubbleAnchor = { x: number; y: number; width: number; height: number };

const MENU_GAP = 12;
const MENU_SAFE_EDGE = 12;

/** Puts the menu above the bubble, flush with its right edge; below it where there is no room. */
export function placeBubbleMenu(
  { x, y, width, height }: BubbleAnchor,
  window: { width: number; height: number },
  menuHeight: number,
): { top: number; right: number } {
  const right = Math.max(MENU_SAFE_EDGE, window.width - (x + width));
  const above = y - menuHeight - MENU_GAP;
  const top = above >= MENU_SAFE_EDGE ? above : y + height + MENU_GAP;
  const lowest = window.height - menuHeight - MENU_SAFE_EDGE;
  return { right, top: Math.min(top, Math.max(MENU_SAFE_EDGE, lowest)) };
}
