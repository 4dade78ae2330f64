import type { KeyboardEvent } from 'react';
import type { ViewProps } from 'react-native';
import type { AccessibilityActionProps, AccessibilityStep } from './types';

export type { AccessibilityStep } from './types';

const KEYS: Partial<Record<string, AccessibilityStep['name']>> = {
  ArrowRight: 'increment',
  ArrowUp: 'increment',
  ArrowLeft: 'decrement',
  ArrowDown: 'decrement',
  '+': 'zoomIn',
  '=': 'zoomIn',
  '-': 'zoomOut',
};

/** A page has no such actions: there the keyboard takes their place. */
export const accessibilityActionProps: AccessibilityActionProps = (steps) =>
  ({
    tabIndex: 0,
    onKeyDown: (event: KeyboardEvent) => {
      const step = steps.find(({ name }) => name === KEYS[event.key]);
      if (!step || event.ctrlKey || event.metaKey) return;
      event.preventDefault();
      step.run();
    },
  }) as ViewProps;
