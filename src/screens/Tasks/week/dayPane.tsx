import type { ReactNode } from 'react';
import { Easing, Keyframe } from 'react-native-reanimated';
import { NativeOnlyAnimatedView } from '@/components/ui/animatedView';
import type { Direction } from './weekPlace';

const SLIDE_POINTS = 24;

const slideFrom = (offset: number) =>
  new Keyframe({
    from: { opacity: 0, transform: [{ translateX: offset }] },
    to: {
      opacity: 1,
      transform: [{ translateX: 0 }],
      easing: Easing.bezier(0.23, 1, 0.32, 1),
    },
  }).duration(200);

const fromTheLeft = slideFrom(-SLIDE_POINTS);
const fromTheRight = slideFrom(SLIDE_POINTS);

interface DayPaneProps {
  /** Of the move that led to this day. */
  direction: Direction;
  className?: string;
  children: ReactNode;
}

/** What a day shows; comes in from the side to which the student went. */
export function DayPane({ direction, ...props }: DayPaneProps) {
  const sideways = direction < 0 ? fromTheLeft : fromTheRight;
  return <NativeOnlyAnimatedView entering={direction === 0 ? undefined : sideways} {...props} />;
}
