import { type EffectCallback, useEffect } from 'react';

/** Runs the effect of the first render once; its cleanup runs when the component unmounts. */
export function useMountEffect(effect: EffectCallback): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: later effect functions are ignored on purpose
  useEffect(effect, []);
}
