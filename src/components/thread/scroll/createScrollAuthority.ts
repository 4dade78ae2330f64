import type { SharedValue } from 'react-native-reanimated';
import { Logger } from '@/utils/logger';
import { createSignal } from '@/utils/signal';
import type { ThreadKeyboard } from '../threadKeyboard';
import {
  type DroppedCommand,
  initialScrollAuthorityContext,
  isCommandInFlight,
  type ScrollAuthorityEvent,
  type ScrollCommand,
  scrollAuthorityReducer,
} from './authority';
import { isSameSnapshot, snapshotOf } from './authoritySnapshot';
import { runScrollCommand, type ScrollMeans } from './runScrollCommand';
import { createKeyboardWait, createTimer } from './waits';

/** The list says that it has laid out the space below a pinned row; if not, the travel goes anyway. */
const PIN_READY_FALLBACK_MS = 400;

export type ScrollHost = ScrollMeans & {
  threshold: number;
  /** Clear space below the last row. */
  endPadding: number;
  restFittingThreadAtTop: boolean;
  keyboard?: ThreadKeyboard;
  /** While it is true, the keyboard moves nothing in the list. */
  keyboardFreeze?: Pick<SharedValue<boolean>, 'set'>;
  distanceNow(): number;
  /** Judges anew whether the list is at its end. */
  refresh(): void;
};

/** Before a thread is drawn there is nothing to move. */
const NO_HOST: ScrollHost = {
  listRef: { current: null },
  rows: [],
  threshold: 0,
  endPadding: 0,
  restFittingThreadAtTop: false,
  distanceNow: () => 0,
  refresh() {},
};

/** The scroll authority of one thread: tells the reducer what happens, and does what it commands. */
export function createScrollAuthority() {
  let host = NO_HOST;
  let context = initialScrollAuthorityContext();
  let isOnWayToStart = false;
  let snapshot = snapshotOf(context, isOnWayToStart);
  const changed = createSignal();

  let isOpened = false;
  let awaitedPin: string | null = null;
  let isFrozen = false;
  const reportedDrops = new Set<ScrollCommand['kind']>();
  const thaw = createKeyboardWait(() => host.keyboard);
  const pinReady = createTimer();

  const publish = () => {
    const next = snapshotOf(context, isOnWayToStart);
    if (isSameSnapshot(next, snapshot)) return;
    snapshot = next;
    changed.notify();
  };

  const syncFreeze = () => {
    const isMoving = context.pendingTravel !== null || isCommandInFlight(context);
    if (isMoving === isFrozen) return;
    isFrozen = isMoving;
    thaw.cancel();
    const { keyboardFreeze } = host;
    if (isMoving) keyboardFreeze?.set(true);
    else thaw.run(() => keyboardFreeze?.set(false));
  };

  const syncPinReady = () => {
    const { state, pendingTravel, pinnedRowId } = context;
    const pin = state === 'pinned-to-sent' && pendingTravel ? pinnedRowId : null;
    if (pin === awaitedPin) return;
    awaitedPin = pin;
    pinReady.cancel();
    if (pin === null) return;
    pinReady.start(PIN_READY_FALLBACK_MS, () => {
      Logger.warn(
        '[scroll-authority] Pin never reported ready — releasing the travel on the fallback timer',
        pin,
      );
      dispatch({ type: 'PIN_READY' });
    });
  };

  const reportDrop = (dropped: DroppedCommand) => {
    const { kind } = dropped.command;
    if (reportedDrops.has(kind)) return;
    reportedDrops.add(kind);
    Logger.warn('[scroll-authority] Command dropped for priority', dropped);
  };

  const finish = (outcome: ScrollAuthorityEvent | undefined) => {
    dispatch({ type: 'COMMAND_DONE' });
    if (outcome) dispatch(outcome);
  };

  const execute = (command: ScrollCommand) => {
    // An opening list goes to its end by itself, and shows its rows when it is there.
    if (!isOpened && command.kind === 'scroll-to-end' && !command.animated) {
      return finish(undefined);
    }
    const outcome = runScrollCommand(command, host);
    if (outcome instanceof Promise) void outcome.then(finish);
    else finish(outcome);
  };

  function dispatch(event: ScrollAuthorityEvent) {
    const { context: next, command, dropped } = scrollAuthorityReducer(context, event);
    if (next === context && !command && !dropped) return;
    context = next;
    if (context.state === 'pinned-to-sent') isOnWayToStart = false;
    if (dropped) reportDrop(dropped);
    syncFreeze();
    syncPinReady();
    if (command) execute(command);
    if (!isCommandInFlight(context)) reportedDrops.clear();
    publish();
  }

  return {
    subscribe: changed.subscribe,
    getSnapshot: () => snapshot,
    getContext: () => context,
    getHost: () => host,
    dispatch,
    execute,

    serve(next: ScrollHost) {
      host = next;
    },

    /** Another conversation starts over. */
    reset() {
      isOpened = false;
      isOnWayToStart = false;
      dispatch({ type: 'CONVERSATION_CHANGED' });
    },

    isOpened: () => isOpened,
    /** The list has its place and shows its rows. */
    open() {
      isOpened = true;
    },

    setOnWayToStart(isOn: boolean) {
      isOnWayToStart = isOn;
      publish();
    },

    dispose() {
      thaw.cancel();
      pinReady.cancel();
    },
  };
}

export type ScrollAuthority = ReturnType<typeof createScrollAuthority>;
