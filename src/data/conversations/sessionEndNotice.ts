import type { ChatMessage } from './chatMessage';

type Rows = readonly ChatMessage[];

const isFailed = ({ sendStatus }: ChatMessage) => sendStatus === 'failed';

export function purgeFailedMessages(rows: Rows): ChatMessage[] {
  return rows.filter((row) => !isFailed(row));
}

export const sessionEndNoticeId = (conversationUuid: string) =>
  `local-session-end-notice-${conversationUuid}`;

/** Says that unsent messages went with a live session; lives on the screen alone. */
export function buildSessionEndNotice(conversationUuid: string): ChatMessage {
  return {
    id: sessionEndNoticeId(conversationUuid),
    conversationId: conversationUuid,
    role: 'system',
    content: '',
    titleKey: 'chat.message.sessionEnded.title',
    descriptionKey: 'chat.message.sessionEnded.description',
  };
}

/** What the composer gets back of the messages that could not be sent in a live session. */
export function collectFailedSendRecovery(rows: Rows) {
  const failed = rows.filter(isFailed);
  return {
    removedUuids: failed.map(({ id }) => id),
    restoredDraft: failed
      .flatMap(({ retryContext }) => retryContext?.text.trim() || [])
      .join('\n\n'),
  };
}

export function applySessionEndToTimeline(rows: ChatMessage[], conversationUuid: string) {
  if (!rows.some(isFailed)) return rows;
  const noticeId = sessionEndNoticeId(conversationUuid);
  const kept = purgeFailedMessages(rows).filter(({ id }) => id !== noticeId);
  return [...kept, buildSessionEndNotice(conversationUuid)];
}
