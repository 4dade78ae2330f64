/*
 * Turns a change in the thread's rows into an opening scroll, a new pin, a scroll along with a
 * live row, or just updated bookkeeping. The first rows open the thread at its end unless they
 * bring a just-sent message that is to be pinned. After that, the ids kept in the context are
 * compared with the incoming ones to tell what is new. A sent id is remembered as consumed, so it
 * cannot pin a second time.
 */
import { endFirstLand, issue, quietly } from './steps';
import {
  LAYOUT,
  type RowsChanged,
  type ScrollAuthorityContext,
  type ScrollAuthorityResult,
} from './types';

function showFirstRows(
  context: ScrollAuthorityContext,
  { rowCount, lastUserRowId, lastLiveRowId }: RowsChanged,
): ScrollAuthorityResult {
  // A firstLandHeight of 0 lets the first measured height count as growth, and the stored row
  // count lets a later change of rows end the landing.
  return issue(
    {
      ...context,
      state: 'following-tail',
      pinnedRowId: null,
      pendingTravel: null,
      reserveSize: 0,
      unanswered: false,
      broken: false,
      dragged: false,
      lastUserRowId,
      lastLiveRowId,
      hasRows: true,
      awaitingFirstLand: true,
      firstLandRested: false,
      firstLandHeight: 0,
      firstLandRowCount: rowCount,
      stateBeforePrepend: null,
    },
    { kind: 'scroll-to-end', animated: false },
    LAYOUT,
  );
}

/** The message that the student has just sent stands in the thread for the first time. */
export function hasSentRowArrived(
  context: Pick<ScrollAuthorityContext, 'lastUserRowId' | 'consumedSentRowId'>,
  { lastUserRowId, sentRowId }: Pick<RowsChanged, 'lastUserRowId' | 'sentRowId'>,
): boolean {
  return (
    lastUserRowId !== null &&
    lastUserRowId === sentRowId &&
    lastUserRowId !== context.lastUserRowId &&
    sentRowId !== context.consumedSentRowId
  );
}

function pin(
  context: ScrollAuthorityContext,
  rowId: string,
  { lastUserRowIndex: index, viewOffset }: RowsChanged,
): ScrollAuthorityContext {
  // No command goes out yet: pendingTravel waits for PIN_READY or a release. pinTravel outlasts
  // it, so that a request for the bottom can lead back to the question.
  return {
    ...context,
    state: 'pinned-to-sent',
    pinnedRowId: rowId,
    pinTravel: { index, viewOffset },
    pendingTravel: {
      kind: 'scroll-to-index',
      index,
      viewOffset,
      animated: true,
      forRowId: rowId,
      afterSend: true,
    },
    reserveSize: 0,
    landing: 'following-tail',
    unanswered: false,
    broken: false,
    dragged: false,
    stateBeforePrepend: null,
  };
}

export function onRowsChanged(
  context: ScrollAuthorityContext,
  event: RowsChanged,
): ScrollAuthorityResult {
  const { rowCount, lastUserRowId, lastUserRowIndex, sentRowId, lastLiveRowId, pinOnSend } = event;
  if (!context.hasRows) {
    if (rowCount === 0) return quietly(context);
    // The question that begins a conversation stays above its answer like any other.
    if (!pinOnSend || !hasSentRowArrived(context, event)) return showFirstRows(context, event);
    // With hasRows set, the second pass skips this block and reaches the pinning below.
    return onRowsChanged({ ...context, hasRows: true }, event);
  }
  // A different number of rows ends the opening phase. The flag is cleared first, so this
  // recursion happens once.
  if (context.awaitingFirstLand && rowCount !== context.firstLandRowCount) {
    return onRowsChanged(endFirstLand(context), event);
  }

  const arrivedRowId = hasSentRowArrived(context, event) ? sentRowId : null;
  // A sent id also counts as consumed when another row is the last user row: with 'old' last and
  // 'sent' sent, 'sent' will not pin even if it becomes last afterwards.
  const isConsumed = arrivedRowId !== null || (sentRowId !== null && sentRowId !== lastUserRowId);
  const consumedSentRowId = isConsumed ? sentRowId : context.consumedSentRowId;
  if (arrivedRowId !== null) {
    const seen = { ...context, lastUserRowId, lastLiveRowId, consumedSentRowId };
    return quietly(pinOnSend ? pin(seen, arrivedRowId, event) : seen);
  }

  const { pinTravel } = context;
  // Rows loaded above shift the pinned row, say from index 4 to 24, and the stored travel has to
  // follow or the way back would lead to the wrong row.
  const hasMoved =
    pinTravel !== null &&
    lastUserRowIndex >= 0 &&
    lastUserRowId === context.pinnedRowId &&
    pinTravel.index !== lastUserRowIndex;
  // A null lastUserRowId counts as no change, and the remembered id is kept.
  const isUnchanged =
    (lastUserRowId ?? context.lastUserRowId) === context.lastUserRowId &&
    consumedSentRowId === context.consumedSentRowId &&
    lastLiveRowId === context.lastLiveRowId;
  if (isUnchanged && !hasMoved) return quietly(context);

  const next: ScrollAuthorityContext = {
    ...context,
    lastUserRowId: lastUserRowId ?? context.lastUserRowId,
    pinTravel: hasMoved ? { ...pinTravel, index: lastUserRowIndex } : pinTravel,
    consumedSentRowId,
    lastLiveRowId,
  };
  const isNewLiveRow = lastLiveRowId !== null && lastLiveRowId !== context.lastLiveRowId;
  const mayFollow = context.state === 'reading-history' || context.state === 'following-tail';
  // The state reading-history alone does not prevent following, since an answered pin can end
  // there without a drag. It is the dragged flag that holds the list still.
  if (!isNewLiveRow || !mayFollow || !pinOnSend || context.dragged) return quietly(next);
  return issue(
    { ...next, state: 'following-tail' },
    { kind: 'scroll-to-end', animated: true },
    LAYOUT,
  );
}
