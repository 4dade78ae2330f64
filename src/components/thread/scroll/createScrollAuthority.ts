import type { SharedValue } from 'react-native-reanimated';
import { Logger } from '@/utils/logger';
import { createSignal } from '@/utils/signal';
import type { ThreadKeyboard } from '../threadKeyboard';
import {
  type DroppedCommand,
  fitsWithoutPadding,
  initialScrollAuthorityContext,
  isCommandInFlight,
  isFollowingTail,
  isPillForced,
  isPillSuppressed,
  type ScrollAuthorityContext,
  type ScrollAuthorityEvent,
  type ScrollCommand,
  scrollAuthorityReducer,
} from './authority';
import { createKeyboardWait } from './keyboardWait';
import { runScrollCommand, type ScrollMeans } from './runScrollCommand';
import { shouldRepinToEnd } from './useAtBottom';

/** The list says that it has laid out the space below a pinned row; if not, the travel goes anyway. */
const PIN_READY_FALLBACK_MS = 400;
const FIRST_LAND_SETTLE_MS = 400;

export type ScrollHost = Omit<ScrollMeans, 'onScrollToTop'> & {
  threshold: number;
  endPadding: number;
  restFittingThreadAtTop: boolean;
  keyboard?: ThreadKeyboard;
  /** While it is true, the keyboard moves nothing in the list. */
  keyboardFreeze?: Pick<SharedValue<boolean>, 'set'>;
  listEndRef?: { current: number };
  distanceNow(): number;
  /** Judges anew whether the list is at its end. */
  refresh(): void;
};

/** What of the authority is drawn. */
export type ScrollAuthoritySnapshot = Pick<
  ScrollAuthorityContext,
  'state' | 'pinnedRowId' | 'lastUserRowId' | 'consumedSentRowId'
> & {
  travelPending: boolean;
  pillSuppressed: boolean;
  pillForced: boolean;
  /** The student is on the way to the first message. */
  travelToStartIntent: boolean;
};

const snapshotOf = (
  context: ScrollAuthorityContext,
  travelToStartIntent: boolean,
): ScrollAuthoritySnapshot => ({
  state: context.state,
  pinnedRowId: context.pinnedRowId,
  lastUserRowId: context.lastUserRowId,
  consumedSentRowId: context.consumedSentRowId,
  travelPending: context.pendingTravel !== null,
  pillSuppressed: isPillSuppressed(context),
  pillForced: isPillForced(context),
  travelToStartIntent,
});

const isSame = (one: ScrollAuthoritySnapshot, other: ScrollAuthoritySnapshot): boolean =>
  (Object.keys(one) as (keyof ScrollAuthoritySnapshot)[]).every((key) => one[key] === other[key]);

function createTimer() {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const cancel = () => clearTimeout(timer);
  return {
    cancel,
    start(ms: number, action: () => void) {
      cancel();
      timer = setTimeout(action, ms);
    },
  };
}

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

  let conversationKey: string | undefined;
  let composerOverlap = 0;
  let contentHeight = 0;
  let viewportHeight = 0;
  let isOpened = false;
  /** The thread turned out to fit while its list was opening. */
  let restsAtTop = false;
  let isDragging = false;
  /** The next content size tells whether the thread now rests at its top. */
  let checksRest = false;
  let awaitedPin: string | null = null;
  let isFrozen = false;
  const reportedDrops = new Set<ScrollCommand['kind']>();

  const repin = createKeyboardWait(() => host.keyboard);
  const thaw = createKeyboardWait(() => host.keyboard);
  const pinReady = createTimer();
  const firstLand = createTimer();

  const publish = () => {
    const next = snapshotOf(context, isOnWayToStart);
    if (isSame(next, snapshot)) return;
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
    const pin = context.state === 'pinned-to-sent' && context.pendingTravel && context.pinnedRowId;
    if ((pin || null) === awaitedPin) return;
    awaitedPin = pin || null;
    pinReady.cancel();
    if (!pin) return;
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
    if (!isOpened && (command.kind === 'scroll-to-top' || command.kind === 'scroll-to-end')) {
      restsAtTop = command.kind === 'scroll-to-top';
      return finish(undefined);
    }
    const { listEndRef, endPadding } = host;
    const outcome = runScrollCommand(command, {
      ...host,
      onScrollToTop() {
        if (!listEndRef || listEndRef.current >= 0) return;
        listEndRef.current = Math.max(0, contentHeight - Math.max(0, endPadding));
      },
    });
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

  const isKeyboardClosed = () => {
    const { keyboard } = host;
    return !keyboard || (keyboard.progress.get() === 0 && !keyboard.inCurve.get());
  };

  const measure = (height = viewportHeight) => {
    const { endPadding, restFittingThreadAtTop } = host;
    return { contentHeight, viewportHeight: height, endPadding, restFittingThreadAtTop };
  };

  const resize = (height: number) => {
    const { restFittingThreadAtTop, ...sizes } = measure(height);
    dispatch({
      type: 'VIEWPORT_RESIZED',
      ...sizes,
      restFittingThreadAtTop: restFittingThreadAtTop && isKeyboardClosed(),
    });
  };

  const scheduleRepin = (previousHeight: number, nextHeight: number, height = nextHeight) => {
    if (!shouldRepinToEnd(previousHeight, nextHeight, isFollowingTail(context))) return;
    repin.run(() => resize(height));
  };

  const awaitFirstLandRest = () => {
    firstLand.cancel();
    if (!context.awaitingFirstLand || !context.firstLandRested) return;
    firstLand.start(FIRST_LAND_SETTLE_MS, () => dispatch({ type: 'FIRST_LAND_SETTLED' }));
  };

  const stopWaiting = () => {
    repin.cancel();
    firstLand.cancel();
  };

  return {
    subscribe: changed.subscribe,
    getSnapshot: () => snapshot,
    dispatch,

    serve(next: ScrollHost) {
      host = next;
    },

    showConversation(key: string | undefined) {
      if (key === conversationKey) return;
      conversationKey = key;
      stopWaiting();
      isOpened = false;
      restsAtTop = false;
      isDragging = false;
      checksRest = false;
      isOnWayToStart = false;
      dispatch({ type: 'CONVERSATION_CHANGED' });
    },

    /** The list shows its first rows. */
    showList() {
      isOpened = true;
      if (restsAtTop) execute({ kind: 'scroll-to-top' });
      restsAtTop = false;
    },

    resizeViewport(previousHeight: number, nextHeight: number) {
      viewportHeight = nextHeight;
      const { restFittingThreadAtTop } = host;
      if (
        shouldRepinToEnd(previousHeight, nextHeight, isFollowingTail(context)) &&
        isKeyboardClosed()
      ) {
        checksRest = restFittingThreadAtTop;
      }
      scheduleRepin(previousHeight, nextHeight);
      const { pinTravel, pinnedRowId } = context;
      // The space below a question was made for the former height.
      if (previousHeight > 0 && pinTravel && pinnedRowId && isPillSuppressed(context)) {
        if (isCommandInFlight(context) || context.pendingTravel) return;
        execute({
          kind: 'scroll-to-index',
          ...pinTravel,
          animated: false,
          forRowId: pinnedRowId,
        });
      }
      const isFirstLayout = previousHeight <= 0 && context.awaitingFirstLand;
      if (isFirstLayout && restFittingThreadAtTop && fitsWithoutPadding(measure())) {
        dispatch({ type: 'CONTENT_MEASURED', ...measure() });
      }
    },

    /** A composer that grows over the list leaves it less room, as a smaller viewport does. */
    resizeComposer(overlap: number) {
      const previousHeight = viewportHeight - composerOverlap;
      composerOverlap = overlap;
      scheduleRepin(previousHeight, viewportHeight - overlap, viewportHeight);
    },

    resizeContent(height: number) {
      const hasGrown = height > contentHeight;
      contentHeight = height;
      if (checksRest) {
        checksRest = false;
        const { restFittingThreadAtTop, ...sizes } = measure();
        const restsNow = restFittingThreadAtTop && fitsWithoutPadding(sizes);
        if (restsNow && isFollowingTail(context) && isKeyboardClosed()) resize(viewportHeight);
      }
      if (!context.awaitingFirstLand) return;
      dispatch({ type: 'CONTENT_MEASURED', ...measure() });
      if (hasGrown) awaitFirstLandRest();
    },

    beginDrag() {
      stopWaiting();
      isDragging = true;
      isOnWayToStart = false;
      dispatch({ type: 'USER_DRAG_BEGAN' });
    },

    endDrag() {
      isDragging = false;
    },

    rest() {
      if (isDragging) return;
      const { distanceNow, threshold } = host;
      dispatch({ type: 'SCROLL_RESTED', distanceFromBottom: distanceNow(), threshold });
      awaitFirstLandRest();
    },

    travelToStart() {
      stopWaiting();
      isOnWayToStart = true;
      dispatch({ type: 'USER_DRAG_BEGAN' });
    },

    endTravelToStart() {
      isOnWayToStart = false;
      publish();
    },

    requestBottom() {
      isOnWayToStart = false;
      dispatch({ type: 'USER_REQUESTED_BOTTOM' });
      host.refresh();
    },

    dispose() {
      stopWaiting();
      thaw.cancel();
      pinReady.cancel();
    },
  };
}

export type ScrollAuthority = ReturnType<typeof createScrollAuthority>;
