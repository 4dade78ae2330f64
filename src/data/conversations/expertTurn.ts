import type { ChatMessage } from './chatMessage';
import type { TurnStatus } from './chatStore';

/** The row that collects a streamed answer until the final one arrives. */
export const TEMP_ASSISTANT_ID = 'temp-assistant';

export const TUTOR_ANSWER_WIDGET = 'tutor_answer';

export type ComposerStatus = TurnStatus | 'disabled';

type Rows = readonly ChatMessage[];

/** How far the human tutor's newest answer is, if there is one. */
export function getLatestExpertWidgetState(rows: Rows): string | undefined {
  for (let row = rows.length - 1; row >= 0; row -= 1) {
    const widget = rows[row]?.widgets?.findLast(
      ({ widgetName }) => widgetName === TUTOR_ANSWER_WIDGET,
    );
    if (widget) {
      const state = widget.params?.state;
      return typeof state === 'string' ? state : undefined;
    }
  }
  return undefined;
}

export function isExpertTurnActive(rows: Rows): boolean {
  const state = getLatestExpertWidgetState(rows);
  return state === 'searching' || state === 'solving';
}

export function isExpertTurnSettled(rows: Rows): boolean {
  const state = getLatestExpertWidgetState(rows);
  return state === 'answered' || state === 'reported';
}

export function isExpertTurnSettledAfter(rows: Rows, messageUuid: string | null | undefined) {
  const index = messageUuid ? rows.findIndex(({ id }) => id === messageUuid) : -1;
  return index >= 0 && isExpertTurnSettled(rows.slice(index + 1));
}

/** In a live session a person answers: nothing is being thought about. */
export const shouldEnterThinking = (componentSubtype: string | null | undefined): boolean =>
  componentSubtype !== 'live_session_composer';

/** Whether a question sent to a human tutor still waits for the first sign of one. */
export function isPendingTutorQuestion(rows: Rows, wasSentToTutor: boolean): boolean {
  if (!wasSentToTutor || getLatestExpertWidgetState(rows)) return false;
  const asked = rows.findIndex(({ role }) => role === 'user');
  if (asked < 0 || rows[asked]?.sendStatus === 'failed') return false;
  return !rows.slice(asked + 1).some(({ role }) => role === 'user' || role === 'system');
}

export function deriveComposerStatus(
  rows: Rows,
  isLoading: boolean,
  turnStatus: TurnStatus,
  isLiveSession: boolean,
): ComposerStatus {
  if (isLiveSession) return isExpertTurnActive(rows) ? 'disabled' : 'idle';
  const last = rows.at(-1);
  if (!last) return 'idle';
  if (last.id === TEMP_ASSISTANT_ID) return 'streaming';
  if ((isLoading || turnStatus === 'thinking') && last.role === 'user') return 'thinking';
  return isExpertTurnActive(rows) ? 'disabled' : 'idle';
}
