export interface Size {
  width: number;
  height: number;
}

/** The largest box of the aspect (width by height) that fits. */
export function fittedSize({
  aspect,
  availableW,
  availableH,
}: {
  aspect: number;
  availableW: number;
  availableH: number;
}): Size {
  if (!(aspect > 0 && availableW > 0 && availableH > 0)) return { width: 0, height: 0 };
  return {
    width: Math.min(availableW, availableH * aspect),
    height: Math.min(availableH, availableW / aspect),
  };
}

/** Keeps an offset from the middle within the limit on either side. */
export function clampOffset(value: number, limit: number): number {
  'worklet';
  return Math.min(limit, Math.max(-limit, value));
}
