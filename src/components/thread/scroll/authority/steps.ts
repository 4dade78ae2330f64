/*
 * Holds the steps that the event handlers share: the starting context, the two ways to return a
 * result, and the transitions that end a pin or a first landing. Commands pass through issue,
 * which weighs them against the one in flight, while quietly returns a context without a command.
 * The functions return new objects and leave the given context unmodified.
 */
import {
  type CommandPriority,
  LAYOUT,
  NOTHING,
  type ScrollAuthorityContext,
  type ScrollAuthorityResult,
  type ScrollCommand,
  type ScrollMode,
  type ThreadMeasure,
} from './types';

export const initialScrollAuthorityContext = (): ScrollAuthorityContext => ({
  state: 'following-tail',
  pinnedRowId: null,
  pinTravel: null,
  pendingTravel: null,
  reserveSize: 0,
  landing: 'following-tail',
  unanswered: false,
  broken: false,
  dragged: false,
  lastLiveRowId: null,
  lastUserRowId: null,
  consumedSentRowId: null,
  hasRows: false,
  awaitingFirstLand: false,
  firstLandRested: false,
  firstLandHeight: 0,
  firstLandRowCount: 0,
  stateBeforePrepend: null,
  inFlightPriority: NOTHING,
});

export const quietly = (context: ScrollAuthorityContext): ScrollAuthorityResult => ({
  context,
  command: null,
});

export function issue(
  context: ScrollAuthorityContext,
  command: ScrollCommand,
  priority: CommandPriority,
): ScrollAuthorityResult {
  const { inFlightPriority } = context;
  // A lower priority loses and is reported as dropped, while an equal one replaces the command in
  // flight. The new context is kept in both cases, so a state change holds even if its scroll is
  // dropped.
  return priority < inFlightPriority
    ? { context, command: null, dropped: { command, priority, inFlightPriority } }
    : { context: { ...context, inFlightPriority: priority }, command };
}

export const isPinned = ({ state }: ScrollAuthorityContext): boolean =>
  state === 'pinned-to-sent' || state === 'resting-pin';

/**
 * Clears all the pin's fields together, so no reserve or travel outlives its row. A drag is
 * remembered only when the student ends up in reading-history.
 */
export function settlePin(
  context: ScrollAuthorityContext,
  state: ScrollMode,
): ScrollAuthorityContext {
  return {
    ...context,
    state,
    pinnedRowId: null,
    pinTravel: null,
    pendingTravel: null,
    reserveSize: 0,
    landing: 'following-tail',
    unanswered: false,
    broken: false,
    dragged: state === 'reading-history' && context.dragged,
  };
}

/**
 * firstLandRowCount may stay behind, as it is read only while awaitingFirstLand is set.
 */
export const endFirstLand = (context: ScrollAuthorityContext): ScrollAuthorityContext => ({
  ...context,
  awaitingFirstLand: false,
  firstLandHeight: 0,
  firstLandRested: false,
});

/** Only the clear space below its last row makes the thread longer than the list. */
export const fitsWithoutPadding = ({
  contentHeight,
  viewportHeight,
  endPadding,
}: Omit<ThreadMeasure, 'restFittingThreadAtTop'>): boolean =>
  contentHeight > 0 &&
  viewportHeight > 0 &&
  contentHeight - Math.max(0, endPadding) <= viewportHeight;

export const restAtTop = (context: ScrollAuthorityContext): ScrollAuthorityResult =>
  issue(context, { kind: 'scroll-to-top' }, LAYOUT);
