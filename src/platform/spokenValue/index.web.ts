/** Browsers' readers know values of sliders and the like only. */
export const spokenValue = (label: string, value: string | undefined) => ({
  accessibilityLabel: value ? `${label}, ${value}` : label,
});
