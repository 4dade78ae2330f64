/** The state of a control that has no role for it, said after the control's name. */
export const spokenValue = (label: string, value: string | undefined) => ({
  accessibilityLabel: label,
  'aria-valuetext': value,
});
