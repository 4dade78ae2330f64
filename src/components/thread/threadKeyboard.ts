import { useEffect, useState } from 'react';
import { type NativeEvent, useKeyboardHandler } from 'react-native-keyboard-controller';
import { type SharedValue, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { subscribeAppLifecycle } from '@/utils/appLifecycle';
import { useSyncedRef } from '@/utils/react/useSyncedRef';
import { createSignal } from '@/utils/signal';
import { KEYBOARD_DEFAULT_MS } from './threadLayout';

export type KeyboardSettleEvent = { height: number; progress: number };

/** The system's keyboard as a thread follows it, frame by frame and without rendering. */
export type ThreadKeyboard = {
  height: SharedValue<number>;
  /** From 0, closed, to 1, open. */
  progress: SharedValue<number>;
  /** A move has begun and not ended. */
  inCurve: SharedValue<boolean>;
  /** How long the last move took, in ms. */
  duration: SharedValue<number>;
  onSettle(listener: (event: KeyboardSettleEvent) => void): () => void;
};

export function useThreadKeyboard(): ThreadKeyboard {
  const height = useSharedValue(0);
  const progress = useSharedValue(0);
  const inCurve = useSharedValue(false);
  const duration = useSharedValue(KEYBOARD_DEFAULT_MS);
  const [settled] = useState(createSignal<KeyboardSettleEvent>);
  const { notify } = settled;

  const follow = (event: NativeEvent) => {
    'worklet';
    height.set(Math.max(0, event.height));
    progress.set(event.progress);
  };
  useKeyboardHandler(
    {
      onStart: (event) => {
        'worklet';
        inCurve.set(true);
        if (event.duration > 0) duration.set(event.duration);
      },
      onMove: follow,
      onInteractive: follow,
      onEnd: (event) => {
        'worklet';
        follow(event);
        inCurve.set(false);
        scheduleOnRN(notify, { height: Math.max(0, event.height), progress: event.progress });
      },
    },
    [],
  );

  useEffect(
    () =>
      subscribeAppLifecycle((phase) => {
        // The system ends no move that leaving the app has cut short.
        if (phase !== 'background' || !inCurve.get()) return;
        inCurve.set(false);
        notify({ height: height.get(), progress: progress.get() });
      }),
    [height, progress, inCurve, notify],
  );

  const [keyboard] = useState<ThreadKeyboard>(() => ({
    height,
    progress,
    inCurve,
    duration,
    onSettle: settled.subscribe,
  }));
  return keyboard;
}

export function useKeyboardSettle(
  { onSettle }: Pick<ThreadKeyboard, 'onSettle'>,
  listener: (event: KeyboardSettleEvent) => void,
): void {
  const latest = useSyncedRef(listener);
  useEffect(() => onSettle((event) => latest.current(event)), [onSettle, latest]);
}

export function isKeyboardMoving({
  inCurve,
  progress,
}: Pick<ThreadKeyboard, 'inCurve' | 'progress'>): boolean {
  return inCurve.get() || (progress.get() > 0 && progress.get() < 1);
}
