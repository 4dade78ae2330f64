interface Size {
  width: number;
  height: number;
}

interface Box extends Size {
  left: number;
  top: number;
}

/** What the menu keeps free towards the window's edges. */
const MARGIN = 8;

const clamp = (value: number, from: number, to: number) => Math.max(from, Math.min(value, to));

/**
 * Where a menu stands: under its control from the same left edge, above it when there is more room,
 * and always inside the window.
 */
export function placeMenu(control: Box, menu: Size, window: Size): { left: number; top: number } {
  const below = control.top + control.height;
  const roomBelow = window.height - MARGIN - below;
  const fitsBelow = menu.height <= roomBelow || roomBelow >= control.top - MARGIN;
  return {
    left: clamp(control.left, MARGIN, Math.max(MARGIN, window.width - MARGIN - menu.width)),
    top: clamp(
      fitsBelow ? below : control.top - menu.height,
      MARGIN,
      Math.max(MARGIN, window.height - MARGIN - menu.height),
    ),
  };
}
