type ListUnderKeyboard = {
  offset: number;
  viewportHeight: number;
  /** Where the content ends, clear space left out. */
  contentEnd: number;
  /** Clear space below the content. */
  clearance: number;
  /** The space kept below a pinned message for its answer: the keyboard may lie over it. */
  reserveSize: number;
  /** What the keyboard covers of the list at this moment. */
  cover: number;
  /** The end was in view when the keyboard began to move. */
  isAtEnd: boolean;
};

/** Where a list stands while the keyboard moves: its end stays in view, and never floats above. */
export function offsetAboveKeyboard({
  offset,
  viewportHeight,
  contentEnd,
  clearance,
  reserveSize,
  cover,
  isAtEnd,
}: ListUnderKeyboard): number {
  'worklet';
  const endInView = contentEnd + cover - viewportHeight;
  const furthest = contentEnd + clearance + Math.max(cover, reserveSize) - viewportHeight;
  const lifted = isAtEnd ? Math.max(offset, endInView) : offset;
  return Math.max(0, Math.min(lifted, furthest));
}
