/** A duration in whole seconds, or from a minute on in whole minutes. */
export const roundedDuration = (seconds: number) =>
  seconds < 60
    ? ({ value: Math.round(seconds), unit: 'second' } as const)
    : ({ value: Math.round(seconds / 60), unit: 'minute' } as const);
