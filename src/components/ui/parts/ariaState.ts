import type { AccessibilityState, Role } from 'react-native';

/** On a page a button can be pressed and a menu's entry be the current one, but neither selected. */
function chosenState(selected: boolean | undefined, role?: Role) {
  if (role === 'button') return { 'aria-pressed': selected, accessibilityState: { selected } };
  if (role === 'menuitem') return { 'aria-current': selected, accessibilityState: { selected } };
  return { 'aria-selected': selected };
}

/** The browser knows `aria-*` only, the phone both. */
export const ariaState = (
  { disabled, selected, checked, busy, expanded }: AccessibilityState = {},
  role?: Role,
) => ({
  'aria-disabled': disabled,
  'aria-checked': checked,
  'aria-busy': busy,
  'aria-expanded': expanded,
  ...chosenState(selected, role),
});
