type ListLengths = {
  /** Ends in the larger of keyboard inset and reserve. */
  contentLength: number;
  scrollLength: number;
  /** What the keyboard covers of the list. */
  keyboardInset: number;
  /** The space kept below a pinned message for its answer. */
  reserveSize: number;
};

/** Where the list stands when a row's top is `viewOffset` below its own. */
export function travelTargetOffset({
  positionAtIndex,
  paddingTop,
  headerSize,
  viewOffset,
  contentLength,
  scrollLength,
  keyboardInset,
  reserveSize,
}: ListLengths & {
  /** Counted from the first row. */
  positionAtIndex: number;
  paddingTop: number;
  headerSize: number;
  viewOffset: number;
}): number {
  const desired = positionAtIndex + paddingTop + headerSize - viewOffset;
  const contentEnd = contentLength - Math.max(keyboardInset, reserveSize);
  const limit = Math.max(0, contentEnd + reserveSize - scrollLength);
  return Math.min(Math.max(0, desired), limit);
}

/** Where the list ends without the reserve. */
export function reserveFreeEndOffset({
  contentLength,
  scrollLength,
  keyboardInset,
  reserveSize,
}: ListLengths): number {
  const contentEnd = contentLength - Math.max(keyboardInset, reserveSize);
  return Math.max(0, contentEnd + keyboardInset - scrollLength);
}
