/*
 * Runs chains of events through scrollAuthorityReducer and checks which state the thread ends in
 * and which scroll command, if any, comes out. Small factories build events with fixed defaults,
 * so a case spells out just what matters to it, and shared prefixes bring the context to an opened
 * thread or to a pinned question. The table covers opening, pinning, releasing a pin and following
 * live rows. Two further tests cover command priority and the two pill selectors.
 */
import {
  initialScrollAuthorityContext,
  isPillForced,
  isPillSuppressed,
  type RowsChanged,
  type ScrollAuthorityContext,
  type ScrollAuthorityEvent,
  type ScrollCommand,
  scrollAuthorityReducer,
} from '.';

/**
 * By default this is a thread of four rows whose last user row is 'old' and in which nothing was
 * just sent. Setting sentRowId to the same id as lastUserRowId is what makes a row count as newly
 * sent.
 */
const rows = (change: Partial<RowsChanged> = {}): ScrollAuthorityEvent => ({
  type: 'ROWS_CHANGED',
  rowCount: 4,
  lastUserRowId: 'old',
  lastUserRowIndex: 2,
  viewOffset: 0,
  pinOnSend: true,
  sentRowId: null,
  lastLiveRowId: null,
  ...change,
});

/**
 * With a viewport of 700 and a padding of 100, content up to 700 fits outright, content up to 800
 * fits once the padding is taken off, and 900 has to scroll.
 */
const measured = (contentHeight: number): ScrollAuthorityEvent => ({
  type: 'CONTENT_MEASURED',
  contentHeight,
  viewportHeight: 700,
  endPadding: 100,
  restFittingThreadAtTop: true,
});

/**
 * In a resting pin the reserve is subtracted before the threshold applies: with 500 reserved, 500
 * leaves 0 and changes nothing, while 541 leaves 41, which is over 40.
 */
const settled = (distanceFromBottom: number): ScrollAuthorityEvent => ({
  type: 'SCROLL_SETTLED',
  distanceFromBottom,
  threshold: 40,
});

/**
 * The id must equal that of the pinned row, or the reducer ignores the request.
 */
const release = (
  kind: 'soft' | 'hard' | 'unanswered' | 'gone',
  distanceFromBottom = 0,
): ScrollAuthorityEvent => ({
  type: 'PIN_RELEASE_REQUESTED',
  pinnedRowId: 'sent',
  release: kind,
  distanceFromBottom,
  threshold: 40,
});

/**
 * A height of 500 fits in 700, so the first landing has ended here. The opening scroll still
 * counts as in flight, because no COMMAND_DONE follows.
 */
const opened = [rows(), measured(500)];
/**
 * Index 4 is the last of five rows, and it comes back as the index in toQuestion.
 */
const sent = rows({ rowCount: 5, lastUserRowId: 'sent', lastUserRowIndex: 4, sentRowId: 'sent' });
const ready: ScrollAuthorityEvent = { type: 'PIN_READY' };
const done: ScrollAuthorityEvent = { type: 'COMMAND_DONE' };
const drag: ScrollAuthorityEvent = { type: 'USER_DRAG_BEGAN' };
const bottom: ScrollAuthorityEvent = { type: 'USER_REQUESTED_BOTTOM' };
const reserve = (size: number): ScrollAuthorityEvent => ({ type: 'PIN_SIZE_CHANGED', size });
/**
 * Leaves a question that has travelled to the top with 500 reserved below it, no travel pending
 * and no command in flight.
 */
const pinned = [...opened, sent, reserve(500), ready, done];

function run(events: ScrollAuthorityEvent[]) {
  let context: ScrollAuthorityContext = initialScrollAuthorityContext();
  let command: ScrollCommand | null = null;
  // The command is overwritten at each step, so a case sees just what its last event issued,
  // whereas the context accumulates over all of them.
  for (const event of events) ({ context, command } = scrollAuthorityReducer(context, event));
  return { context, command };
}

const toEnd = { kind: 'scroll-to-end', animated: false };
const collapse = { kind: 'collapse-reserve', forRowId: 'sent' };
const toQuestion = {
  kind: 'scroll-to-index',
  index: 4,
  viewOffset: 0,
  animated: true,
  forRowId: 'sent',
};

// Each row holds a title, the events, the final state and the command of the last event. Many
// titles continue the sentence of the row above, so moving a row can make its neighbours
// unreadable.
test.each<[string, ScrollAuthorityEvent[], ScrollAuthorityContext['state'], object | null]>([
  ['an empty thread waits', [rows({ rowCount: 0 })], 'following-tail', null],
  ['a thread opens at its end', [rows()], 'following-tail', toEnd],
  ['but at the question that begins it', [rows({ sentRowId: 'old' })], 'pinned-to-sent', null],
  [
    'follows its rows while they get their sizes',
    [rows(), measured(900), measured(1200)],
    'following-tail',
    { ...toEnd, settle: true },
  ],
  ['not without growth', [rows(), measured(900), measured(900)], 'following-tail', null],
  [
    'rests at its top when only clear space is too long',
    [rows(), measured(800)],
    'following-tail',
    { kind: 'scroll-to-top' },
  ],
  ['and stays when it fits', [rows(), measured(700)], 'following-tail', null],
  ['a sent message waits for its space', [...opened, sent], 'pinned-to-sent', null],
  [
    'then travels to the top',
    [...opened, sent, ready],
    'pinned-to-sent',
    { ...toQuestion, afterSend: true },
  ],
  ['pins once', [...pinned, release('gone'), sent], 'following-tail', null],
  [
    'never pins when another message was last',
    [...opened, rows({ sentRowId: 'sent' }), sent],
    'following-tail',
    null,
  ],
  [
    'pins while older messages load',
    [...opened, drag, { type: 'OLDER_PAGE_ARRIVING' }, sent],
    'pinned-to-sent',
    null,
  ],
  ['the answer leaves the question where it is', [...pinned, release('soft')], 'resting-pin', null],
  [
    'also when it has outgrown the space',
    [...pinned, reserve(0), release('soft')],
    'reading-history',
    null,
  ],
  [
    'or does so with its buttons',
    [...pinned, reserve(60), release('soft'), reserve(0)],
    'reading-history',
    null,
  ],
  [
    'an answer that is there at once still brings the question up',
    [...opened, sent, reserve(500), release('soft')],
    'resting-pin',
    { ...toQuestion, afterSend: true },
  ],
  ['without an answer the space goes', [...pinned, release('unanswered')], 'resting-pin', collapse],
  [
    'without a jump for who has scrolled away',
    [...pinned, drag, release('unanswered')],
    'resting-pin',
    null,
  ],
  [
    'until they are back',
    [...pinned, drag, release('unanswered'), { type: 'SCROLL_RESTED', distanceFromBottom: 499 }],
    'resting-pin',
    collapse,
  ],
  ['another message makes the space go', [...pinned, release('hard')], 'resting-pin', collapse],
  [
    'which then is gone',
    [...pinned, release('hard'), done, { type: 'RESERVE_COLLAPSED', pinnedRowId: 'sent' }],
    'following-tail',
    null,
  ],
  [
    'scrolling within the space releases nothing',
    [...pinned, release('soft'), settled(500)],
    'resting-pin',
    null,
  ],
  ['scrolling above it does', [...pinned, release('soft'), settled(541)], 'reading-history', null],
  [
    'the button leads back to the question',
    [...pinned, drag, bottom],
    'pinned-to-sent',
    toQuestion,
  ],
  [
    'and else to the end',
    [...opened, drag, bottom],
    'following-tail',
    { ...toEnd, animated: true },
  ],
  [
    'a tutor who writes brings who is near the end along',
    [...opened, rows({ lastLiveRowId: 'tutor' })],
    'following-tail',
    { ...toEnd, animated: true },
  ],
  [
    'but nobody who reads',
    [...opened, drag, rows({ lastLiveRowId: 'tutor' })],
    'reading-history',
    null,
  ],
])('%s', (_, events, state, command) => {
  const result = run(events);
  expect(result.context.state).toBe(state);
  // The whole command is compared, so a settle or afterSend flag that is missing or unexpected
  // fails the case.
  expect(result.command).toEqual(command);
});

it('lets no layout change interrupt what the student asked for', () => {
  // The request for the bottom leaves a command of priority 2 in flight, so the resize, which asks
  // with priority 1, is dropped and reported.
  const { context } = run([...opened, done, bottom]);
  const resized = scrollAuthorityReducer(context, { type: 'VIEWPORT_RESIZED' });
  expect(resized.command).toBeNull();
  expect(resized.dropped).toEqual({ command: toEnd, priority: 1, inFlightPriority: 2 });
  // A drag resets the in-flight priority, and settling at distance 0 returns to following-tail.
  // Both are needed before the same resize may scroll again.
  const dragged = scrollAuthorityReducer(context, drag).context;
  const back = scrollAuthorityReducer(dragged, settled(0)).context;
  expect(scrollAuthorityReducer(back, { type: 'VIEWPORT_RESIZED' }).command).toEqual(toEnd);
});

it('offers the way back only to who has left', () => {
  const pills = (events: ScrollAuthorityEvent[]) => {
    const { context } = run(events);
    return { suppressed: isPillSuppressed(context), forced: isPillForced(context) };
  };
  expect(pills(pinned)).toEqual({ suppressed: true, forced: false });
  expect(pills([...pinned, drag])).toEqual({ suppressed: false, forced: false });
  // The drag set the landing to reading-history and the 500 reserved are still there, so the
  // unanswered pin rests instead of collapsing, which is the state that forces the pill.
  expect(pills([...pinned, drag, release('unanswered')])).toEqual({
    suppressed: false,
    forced: true,
  });
});
