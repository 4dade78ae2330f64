import type { PropsWithChildren } from 'react';
import { NativeOnlyAnimatedView } from '@/components/ui/animatedView';
import { ROW_SLIDE_MS } from '@/components/ui/list/types';
import type { RowPhase } from './useRowMotion';

const fading = (from: number, to: number) =>
  ({
    animationName: { from: { opacity: from }, to: { opacity: to } },
    animationDuration: ROW_SLIDE_MS,
    animationTimingFunction: 'ease-out',
    animationFillMode: 'forwards',
  }) as const;

const STYLES = {
  entering: fading(0, 1),
  // It takes no room any more, and the others slide over its place.
  leaving: { ...fading(1, 0), position: 'absolute', left: 0, right: 0 },
} as const;

/** Fades a row that comes into its list or leaves it. */
export function RowInMotion({ phase, children }: PropsWithChildren<{ phase?: RowPhase }>) {
  const isLeaving = phase === 'leaving';
  return (
    <NativeOnlyAnimatedView
      aria-hidden={isLeaving}
      pointerEvents={isLeaving ? 'none' : 'auto'}
      style={phase && STYLES[phase]}
    >
      {children}
    </NativeOnlyAnimatedView>
  );
}
