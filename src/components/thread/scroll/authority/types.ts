/**
 * - following-tail: new content keeps the end in view.
 * - pinned-to-sent: the student's question stands at the top while its answer grows below.
 * - resting-pin: the answer is there, but the space kept for it still stands below.
 * - reading-history: the student is away from the end, and nothing moves the list.
 * - restoring-prepend: the same, while older messages come in above.
 */
export type ScrollMode =
  'following-tail' | 'pinned-to-sent' | 'resting-pin' | 'reading-history' | 'restoring-prepend';

/** Where a released pin leaves the student. */
export type Landing = 'following-tail' | 'reading-history';

export type ScrollToIndexCommand = {
  kind: 'scroll-to-index';
  index: number;
  /** How far below the list's top the row comes to stand. */
  viewOffset: number;
  animated: boolean;
  /** Goes before the index, which may have changed. */
  forRowId?: string;
  afterSend?: true;
};

export type ScrollCommand =
  | { kind: 'scroll-to-end'; animated: boolean; settle?: true }
  | { kind: 'scroll-to-top' }
  | ScrollToIndexCommand
  /** Scrolls to where the content ends, so that the space kept below it can go. */
  | { kind: 'collapse-reserve'; forRowId: string };

/** What the app's layout asks for gives way to what the student has asked for. */
export const NOTHING = 0;
export const LAYOUT = 1;
export const DIRECTED = 2;
export type CommandPriority = typeof NOTHING | typeof LAYOUT | typeof DIRECTED;

export type DroppedCommand = {
  command: ScrollCommand;
  priority: CommandPriority;
  inFlightPriority: CommandPriority;
};

export type ScrollAuthorityContext = {
  state: ScrollMode;
  pinnedRowId: string | null;
  pinTravel: { index: number; viewOffset: number } | null;
  /** Waits until the list has made the space below the pinned row. */
  pendingTravel: ScrollToIndexCommand | null;
  /** The space kept below the pinned row for its answer. */
  reserveSize: number;
  landing: Landing;
  /** The pinned message has no answer, and none is awaited. */
  unanswered: boolean;
  /** Something other than its answer follows the pinned message. */
  broken: boolean;
  /** The student has moved the list since it last stood where the app had put it. */
  dragged: boolean;
  /** The last row of a tutor or a session after the student's last message. */
  lastLiveRowId: string | null;
  lastUserRowId: string | null;
  /** A sent row pins at most once. */
  consumedSentRowId: string | null;
  hasRows: boolean;
  /** The thread is being opened, and goes to its end until its rows have their sizes. */
  awaitingFirstLand: boolean;
  firstLandRested: boolean;
  firstLandHeight: number;
  firstLandRowCount: number;
  stateBeforePrepend: ScrollMode | null;
  inFlightPriority: CommandPriority;
};

/**
 * Why a pin may be released: its answer has arrived, something else follows it, nothing comes, or
 * the message itself has gone.
 */
export type PinRelease = 'soft' | 'hard' | 'unanswered' | 'gone';

export type ThreadMeasure = {
  contentHeight: number;
  viewportHeight: number;
  endPadding: number;
  restFittingThreadAtTop: boolean;
};

export type RowsChanged = {
  type: 'ROWS_CHANGED';
  rowCount: number;
  lastUserRowId: string | null;
  lastUserRowIndex: number;
  viewOffset: number;
  pinOnSend: boolean;
  sentRowId: string | null;
  lastLiveRowId: string | null;
};

export type PinReleaseRequested = {
  type: 'PIN_RELEASE_REQUESTED';
  pinnedRowId: string;
  release: PinRelease;
  distanceFromBottom?: number;
  threshold?: number;
};

export type ScrollAuthorityEvent =
  | { type: 'CONVERSATION_CHANGED' }
  | RowsChanged
  | ({ type: 'CONTENT_MEASURED' } & ThreadMeasure)
  | { type: 'USER_DRAG_BEGAN' }
  | { type: 'SCROLL_SETTLED'; distanceFromBottom: number; threshold: number }
  | { type: 'SCROLL_RESTED'; distanceFromBottom: number; threshold?: number }
  | { type: 'FIRST_LAND_SETTLED' }
  | { type: 'USER_REQUESTED_BOTTOM' }
  | ({ type: 'VIEWPORT_RESIZED' } & Partial<ThreadMeasure>)
  | { type: 'OLDER_PAGE_ARRIVING' }
  | { type: 'OLDER_PAGE_SETTLED' }
  | { type: 'PIN_READY' }
  | { type: 'PIN_SIZE_CHANGED'; size: number }
  | { type: 'RESERVE_COLLAPSED'; pinnedRowId: string }
  | { type: 'COLLAPSE_NOT_LANDED'; pinnedRowId: string }
  | PinReleaseRequested
  | { type: 'COMMAND_DONE' };

export type ScrollAuthorityResult = {
  context: ScrollAuthorityContext;
  command: ScrollCommand | null;
  /** Lost against the command in flight. */
  dropped?: DroppedCommand;
};
