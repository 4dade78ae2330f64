import type { AccessibilityState } from 'react-native';

/** The browser knows `aria-*` only, the phone both. */
export const ariaState = ({
  disabled,
  selected,
  checked,
  busy,
  expanded,
}: AccessibilityState = {}) => ({
  'aria-disabled': disabled,
  'aria-selected': selected,
  'aria-checked': checked,
  'aria-busy': busy,
  'aria-expanded': expanded,
});
