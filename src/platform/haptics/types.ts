export type Notification = 'success' | 'warning' | 'error';
export type Impact = 'light' | 'medium' | 'heavy' | 'rigid' | 'soft';

export interface HapticEngine {
  notify: (kind: Notification) => void;
  impact: (strength: Impact) => void;
  select: () => void;
  /** Pairs an audible click with each feedback. */
  setSoundEnabled: (enabled: boolean) => void;
}
