import {
  isReserveIdle,
  onBottomRequested,
  onReleaseRequested,
  onReserveResized,
  onRestInReserve,
} from './pin';
import { hasSentRowArrived, onRowsChanged } from './rowsChanged';
import {
  endFirstLand,
  fitsWithoutPadding,
  initialScrollAuthorityContext,
  isPinned,
  issue,
  quietly,
  restAtTop,
  settlePin,
} from './steps';
import {
  DIRECTED,
  LAYOUT,
  NOTHING,
  type ScrollAuthorityContext,
  type ScrollAuthorityEvent,
  type ScrollAuthorityResult,
  type ScrollMode,
  type ThreadMeasure,
} from './types';

export type * from './types';
export { fitsWithoutPadding, hasSentRowArrived, initialScrollAuthorityContext, isPinned };

export const isCommandInFlight = (context: ScrollAuthorityContext): boolean =>
  context.inFlightPriority !== NOTHING;

export const isFollowingTail = ({ state }: ScrollAuthorityContext): boolean =>
  state === 'following-tail';

/** The question stands where the student wants it: there is nothing to go back to. */
export const isPillSuppressed = (context: ScrollAuthorityContext): boolean =>
  isPinned(context) && context.landing === 'following-tail';

export const isPillForced = (context: ScrollAuthorityContext): boolean =>
  isReserveIdle(context) && context.landing === 'reading-history';

function onContentMeasured(
  context: ScrollAuthorityContext,
  measure: ThreadMeasure,
): ScrollAuthorityResult {
  const { contentHeight, viewportHeight, restFittingThreadAtTop } = measure;
  if (!context.awaitingFirstLand) return quietly(context);
  if (!isFollowingTail(context)) return quietly(endFirstLand(context));
  if (viewportHeight <= 0 || contentHeight <= 0) return quietly(context);
  if (contentHeight <= viewportHeight) return quietly(endFirstLand(context));
  if (restFittingThreadAtTop && fitsWithoutPadding(measure)) {
    return restAtTop(endFirstLand(context));
  }
  if (contentHeight <= context.firstLandHeight) return quietly(context);
  return issue(
    { ...context, firstLandHeight: contentHeight, firstLandRested: false },
    { kind: 'scroll-to-end', animated: false, settle: true },
    LAYOUT,
  );
}

function onViewportResized(
  context: ScrollAuthorityContext,
  {
    contentHeight = 0,
    viewportHeight = 0,
    endPadding = 0,
    restFittingThreadAtTop = false,
  }: Partial<ThreadMeasure>,
): ScrollAuthorityResult {
  if (!isFollowingTail(context)) return quietly(context);
  return restFittingThreadAtTop && fitsWithoutPadding({ contentHeight, viewportHeight, endPadding })
    ? restAtTop(context)
    : issue(context, { kind: 'scroll-to-end', animated: false }, LAYOUT);
}

function onDragBegan(context: ScrollAuthorityContext): ScrollAuthorityContext {
  const taken: ScrollAuthorityContext = {
    ...endFirstLand(context),
    stateBeforePrepend: null,
    inFlightPriority: NOTHING,
    dragged: true,
  };
  return isPinned(context)
    ? { ...taken, pendingTravel: null, landing: 'reading-history' }
    : { ...taken, state: 'reading-history', pinnedRowId: null };
}

function onScrollSettled(
  context: ScrollAuthorityContext,
  distanceFromBottom: number,
  threshold: number,
): ScrollAuthorityContext {
  const landAt = (distance: number): ScrollMode =>
    distance <= threshold ? 'following-tail' : 'reading-history';
  switch (context.state) {
    case 'restoring-prepend':
    case 'pinned-to-sent':
      return context;
    case 'resting-pin': {
      const freeDistance = distanceFromBottom - context.reserveSize;
      return freeDistance <= 0 ? context : settlePin(context, landAt(freeDistance));
    }
    default: {
      const state = landAt(distanceFromBottom);
      if (state === 'reading-history') {
        return state === context.state ? context : { ...context, state, pinnedRowId: null };
      }
      return state === context.state && !context.dragged
        ? context
        : { ...context, state, dragged: false };
    }
  }
}

function onScrollRested(
  context: ScrollAuthorityContext,
  distanceFromBottom: number,
  threshold: number | undefined,
): ScrollAuthorityResult {
  const collapsing = onRestInReserve(context, distanceFromBottom);
  if (collapsing) return collapsing;
  const hasLanded =
    context.awaitingFirstLand &&
    context.firstLandHeight > 0 &&
    threshold !== undefined &&
    distanceFromBottom <= threshold;
  return quietly(hasLanded ? { ...context, firstLandRested: true } : context);
}

function onOlderPageArriving(context: ScrollAuthorityContext): ScrollAuthorityContext {
  if (context.state !== 'reading-history') {
    return context.awaitingFirstLand ? endFirstLand(context) : context;
  }
  return {
    ...endFirstLand(context),
    state: 'restoring-prepend',
    stateBeforePrepend: 'reading-history',
  };
}

function onOlderPageSettled(context: ScrollAuthorityContext): ScrollAuthorityContext {
  if (context.state !== 'restoring-prepend') return context;
  const state = context.stateBeforePrepend ?? 'reading-history';
  return { ...context, state, stateBeforePrepend: null };
}

function onPinReady(context: ScrollAuthorityContext): ScrollAuthorityResult {
  const { state, pendingTravel } = context;
  return state === 'pinned-to-sent' && pendingTravel
    ? issue({ ...context, pendingTravel: null }, pendingTravel, DIRECTED)
    : quietly(context);
}

/** Decides where a thread's list stands, and which one command may move it. */
export function scrollAuthorityReducer(
  context: ScrollAuthorityContext,
  event: ScrollAuthorityEvent,
): ScrollAuthorityResult {
  switch (event.type) {
    case 'CONVERSATION_CHANGED':
      return quietly(initialScrollAuthorityContext());
    case 'ROWS_CHANGED':
      return onRowsChanged(context, event);
    case 'CONTENT_MEASURED':
      return onContentMeasured(context, event);
    case 'VIEWPORT_RESIZED':
      return onViewportResized(context, event);
    case 'USER_DRAG_BEGAN':
      return quietly(onDragBegan(context));
    case 'SCROLL_SETTLED':
      return quietly(onScrollSettled(context, event.distanceFromBottom, event.threshold));
    case 'SCROLL_RESTED':
      return onScrollRested(context, event.distanceFromBottom, event.threshold);
    case 'FIRST_LAND_SETTLED':
      return quietly(
        context.awaitingFirstLand && context.firstLandRested ? endFirstLand(context) : context,
      );
    case 'USER_REQUESTED_BOTTOM':
      return onBottomRequested(context);
    case 'OLDER_PAGE_ARRIVING':
      return quietly(onOlderPageArriving(context));
    case 'OLDER_PAGE_SETTLED':
      return quietly(onOlderPageSettled(context));
    case 'PIN_READY':
      return onPinReady(context);
    case 'PIN_SIZE_CHANGED':
      return quietly(onReserveResized(context, event.size));
    case 'RESERVE_COLLAPSED':
    case 'COLLAPSE_NOT_LANDED': {
      if (!isReserveIdle(context) || event.pinnedRowId !== context.pinnedRowId) {
        return quietly(context);
      }
      const isGone = event.type === 'RESERVE_COLLAPSED' || context.reserveSize <= 0;
      return quietly(
        isGone ? settlePin(context, 'following-tail') : { ...context, landing: 'reading-history' },
      );
    }
    case 'PIN_RELEASE_REQUESTED':
      return onReleaseRequested(context, event);
    case 'COMMAND_DONE':
      return quietly({ ...context, inFlightPriority: NOTHING });
  }
}
