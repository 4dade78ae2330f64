/*
 * Handles the life of a pin after it is set: changes to its reserved space, its release, and the
 * way back to it or to the end. A release either settles the pin at once or turns it into a
 * resting pin that keeps its reserve. A resting pin marked unanswered or broken is idle, and its
 * reserve goes through a collapse-reserve command; the pin's fields stay set until a later event
 * reports the outcome. With the student scrolled away, that collapse waits until they come back
 * down or ask for the bottom.
 */
import { isPinned, issue, quietly, settlePin } from './steps';
import {
  DIRECTED,
  LAYOUT,
  type PinReleaseRequested,
  type ScrollAuthorityContext,
  type ScrollAuthorityResult,
} from './types';

/** A pin without an answer of its own, whose space is of no more use. */
export const isReserveIdle = ({ state, unanswered, broken }: ScrollAuthorityContext): boolean =>
  state === 'resting-pin' && (unanswered || broken);

/** The student goes, or is taken, back to the newest. */
const headForTail = (context: ScrollAuthorityContext): ScrollAuthorityContext => ({
  ...context,
  landing: 'following-tail',
  dragged: false,
  stateBeforePrepend: null,
  pendingTravel: null,
});

/**
 * Changes nothing but the in-flight priority. The pin must survive until RESERVE_COLLAPSED
 * arrives, since that event is matched against pinnedRowId.
 */
const collapse = (context: ScrollAuthorityContext, forRowId: string): ScrollAuthorityResult =>
  issue(context, { kind: 'collapse-reserve', forRowId }, DIRECTED);

/** The student has scrolled back down into the idle space. */
export function onRestInReserve(
  context: ScrollAuthorityContext,
  distanceFromBottom: number,
): ScrollAuthorityResult | null {
  const { landing, pinnedRowId, reserveSize } = context;
  // With 500 reserved, a distance of 499 is inside and 500 is not.
  const isInside = reserveSize > 0 && distanceFromBottom < reserveSize;
  if (!isReserveIdle(context) || landing !== 'reading-history' || !pinnedRowId || !isInside) {
    return null;
  }
  return collapse(headForTail(context), pinnedRowId);
}

export function onBottomRequested(context: ScrollAuthorityContext): ScrollAuthorityResult {
  const { pinnedRowId, pinTravel } = context;
  // Must come before the isPinned check, because an idle reserve is also pinned and would
  // otherwise lead back to the question.
  if (isReserveIdle(context) && pinnedRowId) return collapse(headForTail(context), pinnedRowId);
  if (isPinned(context) && pinnedRowId && pinTravel) {
    return issue(
      headForTail(context),
      { kind: 'scroll-to-index', ...pinTravel, animated: true, forRowId: pinnedRowId },
      DIRECTED,
    );
  }
  return issue(
    { ...settlePin(context, 'following-tail'), stateBeforePrepend: null },
    { kind: 'scroll-to-end', animated: true },
    DIRECTED,
  );
}

/** An answered question stays where it is: its answer may still grow, by its buttons for one. */
const leaveInPlace = (context: ScrollAuthorityContext): ScrollAuthorityContext =>
  settlePin(context, 'reading-history');

export function onReserveResized(context: ScrollAuthorityContext, size: number) {
  if (!isPinned(context)) return context;
  const reserveSize = Math.max(0, size);
  // Zero ends a resting pin, but not a pinned-to-sent one, which starts with a reserve of 0 and
  // may return to it while its answer grows.
  if (context.state === 'resting-pin' && reserveSize === 0) {
    return isReserveIdle(context) ? settlePin(context, context.landing) : leaveInPlace(context);
  }
  return reserveSize === context.reserveSize ? context : { ...context, reserveSize };
}

function releaseUnanswered(
  context: ScrollAuthorityContext,
  pinnedRowId: string,
): ScrollAuthorityResult {
  // With the travel still pending or no space left there is nothing to collapse, so the pin ends
  // where its landing says.
  if (context.pendingTravel || context.reserveSize <= 0) {
    return quietly(settlePin(context, context.landing));
  }
  const resting: ScrollAuthorityContext = {
    ...context,
    state: 'resting-pin',
    unanswered: true,
    pendingTravel: null,
  };
  // A student who has scrolled away keeps the reserve for now, as removing it would make the list
  // jump. onRestInReserve or onBottomRequested collapses it later.
  return context.landing === 'reading-history' ? quietly(resting) : collapse(resting, pinnedRowId);
}

function releaseBroken(
  context: ScrollAuthorityContext,
  pinnedRowId: string,
): ScrollAuthorityResult {
  const hasReserve = context.reserveSize > 0;
  // A repeated request issues no second collapse.
  if (context.broken) {
    return quietly(hasReserve ? context : settlePin(context, context.landing));
  }
  const resting: ScrollAuthorityContext = {
    ...context,
    state: 'resting-pin',
    unanswered: false,
    broken: true,
  };
  // A drag rules out any command here: the reserve stays if there is one, else the pin ends in
  // reading-history.
  if (context.dragged) return quietly(hasReserve ? resting : settlePin(context, 'reading-history'));
  if (hasReserve) return collapse({ ...resting, landing: 'following-tail' }, pinnedRowId);
  return issue(
    settlePin(context, 'following-tail'),
    { kind: 'scroll-to-end', animated: true },
    LAYOUT,
  );
}

function releaseAnswered(
  context: ScrollAuthorityContext,
  { distanceFromBottom, threshold }: PinReleaseRequested,
): ScrollAuthorityResult {
  // An answer that comes late clears the unanswered mark, so the reserve is no longer idle unless
  // the pin is also broken.
  if (context.state === 'resting-pin') {
    return quietly(context.unanswered ? { ...context, unanswered: false } : context);
  }
  const { pendingTravel, reserveSize } = context;
  // With 500 reserved and a threshold of 40, a distance of 541 counts as away and 540 does not. If
  // either value is absent, the landing stays as it was.
  const hasReadAway =
    distanceFromBottom !== undefined &&
    threshold !== undefined &&
    distanceFromBottom - reserveSize > threshold;
  const landing = hasReadAway ? 'reading-history' : context.landing;
  const next: ScrollAuthorityContext =
    reserveSize <= 0
      ? leaveInPlace(context)
      : { ...context, state: 'resting-pin', pendingTravel: null, landing };
  // The travel has to go out now, since PIN_READY acts only in pinned-to-sent and would no longer
  // send it.
  return pendingTravel ? issue(next, pendingTravel, DIRECTED) : quietly(next);
}

export function onReleaseRequested(
  context: ScrollAuthorityContext,
  event: PinReleaseRequested,
): ScrollAuthorityResult {
  const { pinnedRowId, release } = event;
  if (!isPinned(context) || pinnedRowId !== context.pinnedRowId) return quietly(context);
  if (release === 'gone') return quietly(settlePin(context, context.landing));
  if (release === 'unanswered') return releaseUnanswered(context, pinnedRowId);
  // A hard release that arrives before the question has travelled takes the answered path, which
  // still brings the question up and does not mark the pin broken.
  if (release === 'hard' && !context.pendingTravel) return releaseBroken(context, pinnedRowId);
  return releaseAnswered(context, event);
}
