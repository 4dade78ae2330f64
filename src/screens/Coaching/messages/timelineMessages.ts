import type {
  CoachAttachmentPart,
  CoachMessage,
  CoachMessagePage,
  CoachMessagePart,
} from '@/data/coaching/coachMessages';
import {
  COACHING_THREAD_KEY,
  type CoachMediaEntry,
  type PendingCoachSend,
} from '@/data/coaching/pendingSendsStore';
import type { ChatMessage, MessageAttachment } from '@/data/conversations/chatMessage';
import { compact } from '@/utils/jsonObject';

const isImage = (mediaType: string | null | undefined) => mediaType?.startsWith('image/') ?? false;

export function toMessageParts({ contents, message }: CoachMessage): CoachMessagePart[] {
  if (contents.length > 0) return contents;
  return message ? [{ type: 'text', text: message }] : [];
}

export const toAttachmentParts = (message: CoachMessage): CoachAttachmentPart[] =>
  message.contents.filter((part) => part.type === 'attachment');

export const attachmentIndexOf = (message: CoachMessage, url: string): number =>
  toAttachmentParts(message).findIndex((part) => part.url === url);

export function newestMessageId(pages: readonly CoachMessagePage[]): number | null {
  const ids = pages.flatMap(({ results }) => results.map(({ id }) => id));
  return ids.length > 0 ? ids.reduce((one, other) => Math.max(one, other)) : null;
}

const toAttachment = ({ url, ...part }: CoachAttachmentPart): MessageAttachment =>
  compact({
    url,
    name: part.file_name ?? '',
    mediaType: part.mime_type ?? undefined,
    size: part.size_bytes ?? undefined,
  });

const withMedia = (attachments: MessageAttachment[]) => ({
  attachments,
  images: attachments.filter(({ mediaType }) => isImage(mediaType)).map(({ url }) => url),
});

function toRow(message: CoachMessage, id: string): ChatMessage {
  const texts = toMessageParts(message).flatMap((part) => (part.type === 'text' ? part.text : []));
  return {
    id,
    conversationId: COACHING_THREAD_KEY,
    role: message.sender === 'student' ? 'user' : 'tutor',
    content: texts.join('\n\n'),
    ...withMedia(toAttachmentParts(message).map(toAttachment)),
  };
}

/** A message keeps its row for as long as it keeps its record. */
const rows = new WeakMap<CoachMessage, ChatMessage>();

function rowOf(message: CoachMessage, id: string): ChatMessage {
  const known = rows.get(message);
  if (known?.id === id) return known;
  const row = toRow(message, id);
  rows.set(message, row);
  return row;
}

const isThere = ({ missing }: CoachMediaEntry) => !missing;

function failureOf(send: PendingCoachSend, missingText: string): ChatMessage['sendFailure'] {
  if (send.failure === 'refused') return { text: send.refusalMessage ?? '', retryable: false };
  return send.media.every(isThere) ? undefined : { text: missingText, retryable: true };
}

const toPendingRow = (send: PendingCoachSend, missingText: string): ChatMessage => ({
  id: send.clientUuid,
  conversationId: COACHING_THREAD_KEY,
  role: 'user',
  content: send.text,
  ...withMedia(
    send.media
      .filter(isThere)
      .map(({ url, name, mediaType, size }) => compact({ url, name, mediaType, size })),
  ),
  sendStatus: send.status === 'failed' ? 'failed' : 'pending',
  sendFailure: failureOf(send, missingText),
});

/**
 * The thread as it is shown, oldest first, with what is still on its way at the end. A message that
 * was sent from here keeps the row that stood for it before.
 */
export function toTimelineMessages(
  pages: readonly CoachMessagePage[],
  pending: readonly PendingCoachSend[],
  confirmedIdFor: (messageId: number) => string | undefined,
  missingText: string,
): ChatMessage[] {
  const stored = [...pages]
    .reverse()
    .flatMap(({ results }) => results)
    .map((message) => rowOf(message, confirmedIdFor(message.id) ?? `m-${message.id}`));
  const storedIds = new Set(pending.length > 0 ? stored.map(({ id }) => id) : []);
  const unsent = pending.filter(({ clientUuid }) => !storedIds.has(clientUuid));
  return [...stored, ...unsent.map((send) => toPendingRow(send, missingText))];
}

/** A message that is still on its way, in the form in which its attachments are opened. */
export const pendingAsMessage = (send: PendingCoachSend, at = Date.now()): CoachMessage => ({
  id: -1,
  sender: 'student',
  message: send.text,
  contents: send.media.filter(isThere).map(({ url, name, mediaType, size }) => ({
    type: 'attachment',
    url,
    mime_type: mediaType ?? '',
    file_name: name,
    size_bytes: size ?? null,
  })),
  client_minted_at: at,
});
