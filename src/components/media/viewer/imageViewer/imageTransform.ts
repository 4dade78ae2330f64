import { type SharedValue, withTiming } from 'react-native-reanimated';

/** How the current image lies on the screen; all pages read the same values. */
export interface ImageTransform {
  /** Degrees. */
  rotation: SharedValue<number>;
  zoomScale: SharedValue<number>;
  /** Points from the middle of the screen. */
  imageTx: SharedValue<number>;
  imageTy: SharedValue<number>;
}

const ZOOM_MS = 180;

export function animateZoom(
  { zoomScale, imageTx, imageTy }: ImageTransform,
  zoom: number,
  { x, y } = { x: 0, y: 0 },
  duration = ZOOM_MS,
): void {
  'worklet';
  zoomScale.set(withTiming(zoom, { duration }));
  imageTx.set(withTiming(x, { duration }));
  imageTy.set(withTiming(y, { duration }));
}
