/** Makes a view, with all it holds, one element that screen readers speak as the label. */
export const spokenAs = (label: string) =>
  ({ accessible: true, role: 'group', 'aria-label': label }) as const;
