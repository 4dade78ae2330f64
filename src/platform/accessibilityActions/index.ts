import type { AccessibilityActionProps } from './types';

export type { AccessibilityStep } from './types';

export const accessibilityActionProps: AccessibilityActionProps = (steps) => ({
  accessibilityActions: steps.map(({ name, label }) => ({ name, label })),
  onAccessibilityAction: ({ nativeEvent: { actionName } }) =>
    steps.find(({ name }) => name === actionName)?.run(),
});
