export interface TabFrame {
  x: number;
  width: number;
}

const MARGIN = 16;

/**
 * Knows where the tabs stand. Each function that may bring a tab into view gives the offset to
 * scroll to, if there is need to scroll. A tab chosen before it was laid out waits for its turn.
 */
export function createTabScroller() {
  const frames = new Map<string, TabFrame>();
  let viewportWidth = 0;
  let contentWidth = 0;
  let offset = 0;
  let pending: string | undefined;

  function reveal(tab: string): number | undefined {
    const frame = frames.get(tab);
    if (!frame || viewportWidth === 0 || contentWidth === 0) {
      pending = tab;
      return undefined;
    }
    pending = undefined;
    const left = frame.x - MARGIN;
    const right = frame.x + frame.width + MARGIN;
    let target = offset;
    if (left < offset) target = left;
    else if (right > offset + viewportWidth) target = right - viewportWidth;

    const reachable = Math.max(0, Math.min(target, contentWidth - viewportWidth));
    if (Math.abs(reachable - offset) < 1) return undefined;
    // Set before the scroll ends, so that the next tab is measured from there.
    offset = reachable;
    return reachable;
  }

  const revealPending = () => (pending === undefined ? undefined : reveal(pending));

  return {
    reveal,
    measureTab(tab: string, { x, width }: TabFrame) {
      frames.set(tab, { x, width });
      return tab === pending ? reveal(tab) : undefined;
    },
    measureViewport(width: number) {
      viewportWidth = width;
      return revealPending();
    },
    measureContent(width: number) {
      contentWidth = width;
      return revealPending();
    },
    scrolledTo(x: number) {
      offset = x;
    },
  };
}
