import type { HapticEngine, Impact, Notification } from './types';

const patterns: Record<Notification | Impact | 'selection', number[]> = {
  success: [40, 100, 40],
  warning: [50, 100, 50],
  error: [60, 100, 60, 100, 60],
  light: [20],
  medium: [35],
  heavy: [50],
  rigid: [30],
  soft: [15],
  selection: [10],
};

function vibrate(kind: keyof typeof patterns) {
  // Browsers refuse with a console error until the page has been touched.
  if (!navigator.userActivation?.hasBeenActive) return;
  navigator.vibrate?.(patterns[kind]);
}

/** A browser has no click sound to pair. */
export const hapticEngine: HapticEngine = {
  notify: vibrate,
  impact: vibrate,
  select: () => vibrate('selection'),
  setSoundEnabled: () => {},
};
