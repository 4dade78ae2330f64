import type { RowFrame } from '../rows/conversationItem';

export const MENU_WIDTH = 240;
export const MENU_ROW_HEIGHT = 48;
/** Above the first row and below the last. */
const LIST_INSET = 4;
/** A line between two sections with the room around it. */
const SEPARATOR_HEIGHT = 9;
const GAP = 8;
const MARGIN = 8;
/** A menu that would reach down to here opens above its row. */
const BOTTOM_RESERVE = 88;
const MIN_HEIGHT = 96;

type Place = { left: number; top: number; maxHeight: number; isAbove: boolean };

type MenuSize = { rowCount: number; sectionCount: number };

type Window = { width: number; height: number; insets: { top: number; bottom: number } };

/** Where the menu of a row stands: below it or, near the window's end, above it. */
export function placeRowMenu(
  row: RowFrame,
  { rowCount, sectionCount }: MenuSize,
  { width, height, insets }: Window,
): Place {
  const highest = insets.top + MARGIN;
  const lowest = height - insets.bottom - MARGIN;
  const menuHeight =
    2 * LIST_INSET + rowCount * MENU_ROW_HEIGHT + (sectionCount - 1) * SEPARATOR_HEIGHT;
  const below = row.y + row.height + GAP;
  const isAbove = below + menuHeight > lowest - BOTTOM_RESERVE;
  const top = isAbove ? Math.max(highest, row.y - GAP - menuHeight) : below;
  const right = row.x + row.width;
  return {
    left: Math.max(MARGIN, Math.min(width - MENU_WIDTH - MARGIN, right - MENU_WIDTH)),
    top,
    maxHeight: Math.max(MIN_HEIGHT, lowest - top),
    isAbove,
  };
}
