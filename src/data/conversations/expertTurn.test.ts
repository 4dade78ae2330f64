import type { ChatMessage, ChatRole } from './chatMessage';
import {
  deriveComposerStatus,
  isExpertTurnSettledAfter,
  isPendingTutorQuestion,
  TEMP_ASSISTANT_ID,
} from './expertTurn';
import { applySessionEndToTimeline, collectFailedSendRecovery } from './sessionEndNotice';

const row = (id: string, role: ChatRole, ...states: (string | undefined)[]): ChatMessage => ({
  id,
  conversationId: 'c',
  role,
  content: '',
  widgets: states.map((state, order) => ({
    widgetUuid: `${id}${order}`,
    widgetName: 'tutor_answer',
    params: { state },
    order,
  })),
});
const question = row('q', 'user');

test.each([
  ['idle', [], false],
  ['thinking', [question], false],
  ['streaming', [question, row(TEMP_ASSISTANT_ID, 'assistant')], false],
  ['disabled', [question, row('a', 'assistant', 'answered', 'solving')], false],
  ['idle', [row('a', 'assistant', 'solving'), row('b', 'assistant', undefined)], false],
  ['disabled', [row('a', 'assistant', 'searching'), question], true],
  ['idle', [question], true],
] as const)('the composer is %s (%#)', (status, rows, isLiveSession) => {
  expect(deriveComposerStatus(rows, false, 'thinking', isLiveSession)).toBe(status);
});

test('a question waits for a tutor until anything comes after it', () => {
  expect(isPendingTutorQuestion([question], true)).toBe(true);
  expect(isPendingTutorQuestion([question], false)).toBe(false);
  expect(isPendingTutorQuestion([{ ...question, sendStatus: 'failed' }], true)).toBe(false);
  expect(isPendingTutorQuestion([question, row('s', 'system')], true)).toBe(false);
  expect(isPendingTutorQuestion([question, row('q2', 'user')], true)).toBe(false);
  expect(isPendingTutorQuestion([question, row('a', 'assistant', 'searching')], true)).toBe(false);
  expect(isExpertTurnSettledAfter([row('a', 'assistant', 'answered'), question], 'q')).toBe(false);
  expect(isExpertTurnSettledAfter([question, row('a', 'assistant', 'answered')], 'q')).toBe(true);
});

test('what could not be sent in a live session goes back into the composer, with one notice', () => {
  const failed = (id: string, text: string): ChatMessage => ({
    ...row(id, 'user'),
    sendStatus: 'failed',
    retryContext: { conversationUuid: 'c', messageUuid: id, text, attachments: [] },
  });
  const rows = [question, failed('1', ' a '), failed('2', ''), failed('3', 'b')];
  expect(collectFailedSendRecovery(rows)).toEqual({
    removedUuids: ['1', '2', '3'],
    restoredDraft: 'a\n\nb',
  });
  const once = applySessionEndToTimeline(rows, 'c');
  const twice = applySessionEndToTimeline([...once, failed('4', 'c')], 'c');
  expect(twice.map(({ id }) => id)).toEqual(['q', 'local-session-end-notice-c']);
  expect(applySessionEndToTimeline(twice, 'c')).toBe(twice);
});
