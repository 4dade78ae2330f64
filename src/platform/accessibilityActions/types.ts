import type { ViewProps } from 'react-native';

export interface AccessibilityStep {
  name: 'increment' | 'decrement' | 'zoomIn' | 'zoomOut';
  label: string;
  run: () => void;
}

/** The properties that give a view these actions, for those who can't make its gestures. */
export type AccessibilityActionProps = (steps: readonly AccessibilityStep[]) => ViewProps;
