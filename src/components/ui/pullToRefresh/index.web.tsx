import {
  type ReactNode,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { createPortal } from 'react-dom';
import { ActivityIndicator } from 'react-native';
import { watchPull } from '@/platform/browser/pullGesture';
import { useThemePalette } from '@/utils/theme';
import type { PullToRefreshProps } from './types';

export type { PullToRefreshProps } from './types';

/** How far the indicator hangs down while refreshing; a pull that far starts it. */
const HANG = 64;
const SIZE = 40;

/**
 * What lists and scroll views take as `refreshControl`: a drag downwards at the top. A scroll view
 * is handed to it as its child; the long list puts it into its scroller.
 */
export function PullToRefresh({
  children,
  enabled = true,
  onRefresh,
  progressViewOffset = 0,
  refreshing,
  testID,
}: PullToRefreshProps & { children?: ReactNode }) {
  const marker = useRef<HTMLElement>(null);
  const [scroller, setScroller] = useState<HTMLElement | null>(null);
  const [pulled, setPulled] = useState(0);
  const { primary } = useThemePalette();

  useLayoutEffect(() => {
    const element = children
      ? marker.current?.previousElementSibling
      : marker.current?.parentElement;
    setScroller(element instanceof HTMLElement ? element : null);
  }, [children]);

  const onPull = useEffectEvent((distance: number) => {
    if (enabled && !refreshing) setPulled(Math.min(distance / 2, HANG * 1.5));
  });
  const onRelease = useEffectEvent(() => {
    if (pulled >= HANG) onRefresh?.();
    setPulled(0);
  });
  useEffect(() => (scroller ? watchPull(scroller, { onPull, onRelease }) : undefined), [scroller]);

  const hang = refreshing ? HANG : pulled;
  const indicator = (
    <div
      role="progressbar"
      data-testid={testID}
      aria-hidden={!refreshing}
      className="pointer-events-none absolute inset-x-0 z-10 mx-auto flex items-center justify-center rounded-full bg-popover shadow-md transition-[translate,opacity] duration-150"
      style={{
        top: progressViewOffset - SIZE,
        width: SIZE,
        height: SIZE,
        translate: `0 ${hang}px`,
        visibility: hang > 0 ? 'visible' : 'hidden',
      }}
    >
      <ActivityIndicator
        size={24}
        color={primary}
        animating={refreshing}
        hidesWhenStopped={false}
      />
    </div>
  );

  return (
    <>
      {children}
      <i ref={marker} hidden />
      {scroller ? createPortal(indicator, scroller) : null}
    </>
  );
}
