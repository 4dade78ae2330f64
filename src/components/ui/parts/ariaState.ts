import type { AccessibilityState, Role } from 'react-native';

/** The browser knows `aria-*` only, the phone both. */
export const ariaState = (
  { disabled, selected, checked, busy, expanded }: AccessibilityState = {},
  role?: Role,
) => ({
  'aria-disabled': disabled,
  'aria-checked': checked,
  'aria-busy': busy,
  'aria-expanded': expanded,
  // On a page a button can be pressed, but not selected.
  ...(role === 'button'
    ? { 'aria-pressed': selected, accessibilityState: { selected } }
    : { 'aria-selected': selected }),
});
