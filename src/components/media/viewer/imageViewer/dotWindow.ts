const MAX_VISIBLE_DOTS = 7;

/** The pages whose dots show: the current one in the middle, but at either end of a long row. */
export function dotWindow(
  count: number,
  index: number,
  max = MAX_VISIBLE_DOTS,
): { start: number; end: number } {
  if (count <= max) return { start: 0, end: count };
  const current = Math.min(Math.max(index, 0), count - 1);
  const start = Math.min(Math.max(current - Math.floor(max / 2), 0), count - max);
  return { start, end: start + max };
}
