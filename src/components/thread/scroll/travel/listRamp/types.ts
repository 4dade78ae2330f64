import type { ComponentProps } from 'react';
import type Animated from 'react-native-reanimated';
import type { ListRef } from '@/components/ui/list';
import type { ThreadKeyboard } from '../../../threadKeyboard';

/** Moves a list to an offset at the keyboard's pace, on the keyboard's curve. */
export type ListRamp = {
  attach(list: ListRef | null): void;
  start(destination: number, onEnd: (hasArrived: boolean) => void): void;
  stop(): void;
};

export type UseListRamp = (keyboard: Pick<ThreadKeyboard, 'duration'>) => {
  ramp: ListRamp;
  /** For a view without size: that it changes in every frame brings the list's move into the frame. */
  commitStyle: ComponentProps<typeof Animated.View>['style'];
};
