import { PixelRatio } from 'react-native';
import type { ListRef } from '@/components/ui/list';
import { isAndroid } from '@/platform/platformFacts';
import { isKeyboardMoving, type ThreadKeyboard } from '../../threadKeyboard';
import type { TravelCommand } from '../runScrollCommand';
import type { ListRamp } from './listRamp';
import { reserveFreeEndOffset, travelTargetOffset } from './travelOffsets';

/** How long a travel after a send waits for the keyboard to close. */
const KEYBOARD_CLOSE_LIMIT_MS = 600;

export type TravelHost = {
  list: ListRef | null;
  paddingTop: number;
  headerSize: number;
  reserveSize: number;
  keyboardInset: number;
  keyboard: ThreadKeyboard;
  onLanded(offset: number): void;
};

/** Takes a list along one way at a time. */
export function createTravelDriver(getHost: () => TravelHost, ramp: ListRamp) {
  let endRamp: ((hasArrived: boolean) => void) | undefined;
  let endWait: (() => void) | undefined;

  const rampTo = (destination: number) => {
    endWait?.();
    endRamp?.(false);
    return new Promise<boolean>((resolve) => {
      const end = (hasArrived: boolean) => {
        if (endRamp !== end) return;
        endRamp = undefined;
        resolve(hasArrived);
        if (hasArrived) getHost().onLanded(destination);
      };
      endRamp = end;
      // Else the list goes on with a way of its own.
      getHost().list?.cancelScroll();
      ramp.start(destination, end);
    });
  };

  const stopRamp = () => {
    ramp.stop();
    endRamp?.(false);
  };

  const aim = ({ index, viewOffset }: TravelCommand): Promise<boolean> | null => {
    const { list, ...host } = getHost();
    const state = list?.getState();
    const positionAtIndex = state?.positionAtIndex(index);
    if (!state || positionAtIndex === undefined || !(state.scrollLength > 0)) return null;
    const { contentLength, scrollLength } = state;
    return rampTo(
      travelTargetOffset({ ...host, positionAtIndex, viewOffset, contentLength, scrollLength }),
    );
  };

  const measureFreeEnd = (): number | null => {
    const { list, ...host } = getHost();
    const state = list?.getState();
    if (!state || !(state.scrollLength > 0) || !Number.isFinite(state.contentLength)) return null;
    const { contentLength, scrollLength } = state;
    return reserveFreeEndOffset({ ...host, contentLength, scrollLength });
  };

  const rampToFreeEnd = async (): Promise<boolean> => {
    const first = measureFreeEnd();
    if (first === null || !(await rampTo(first))) return false;
    // The end may have moved on the way, as the reserve shrank.
    const second = measureFreeEnd();
    if (second === null || Math.abs(second - first) <= 1 / PixelRatio.get()) return true;
    return rampTo(second);
  };

  /** Goes on when the keyboard has come to rest as wanted, or when the time is over. */
  const afterKeyboard = <Result>(
    isDue: (progress: number) => boolean,
    limitMs: number | undefined,
    goOn: () => Promise<Result>,
  ) => {
    endWait?.();
    return new Promise<Result | false>((resolve) => {
      const stop = () => {
        clearTimeout(timer);
        unsubscribe();
        endWait = undefined;
      };
      const proceed = () => {
        stop();
        goOn().then(resolve, () => resolve(false));
      };
      const timer = limitMs === undefined ? undefined : setTimeout(proceed, limitMs);
      const unsubscribe = getHost().keyboard.onSettle(({ progress }) => {
        if (isDue(progress)) proceed();
      });
      endWait = () => {
        stop();
        resolve(false);
      };
    });
  };

  return {
    drive(command: TravelCommand): Promise<unknown> | null {
      const { list, keyboard } = getHost();
      if (!list) return null;
      const isClosing = isKeyboardMoving(keyboard) || keyboard.progress.get() > 0;
      if (!isAndroid || !command.afterSend || !isClosing) return aim(command);
      const { index, viewOffset } = command;
      return afterKeyboard(
        (progress) => progress === 0,
        KEYBOARD_CLOSE_LIMIT_MS,
        async () =>
          aim(command) ??
          list.scrollToIndex({ index, viewOffset, viewPosition: 0, animated: true }),
      );
    },

    collapse(): Promise<boolean> | null {
      const { list, keyboard } = getHost();
      if (!list || measureFreeEnd() === null) return null;
      endWait?.();
      if (!isKeyboardMoving(keyboard)) return rampToFreeEnd();
      stopRamp();
      return afterKeyboard(() => true, undefined, rampToFreeEnd);
    },

    cancel() {
      stopRamp();
      endWait?.();
    },

    driving: () => endRamp !== undefined,
  };
}
