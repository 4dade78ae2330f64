import type { ChatMessage, MessageFeedback } from '@/data/conversations/chatMessage';
import { useChatStore } from '@/data/conversations/chatStore';
import { TEMP_ASSISTANT_ID } from '@/data/conversations/expertTurn';
import { mergeTimeline } from '@/data/conversations/thread/mergeTimeline';
import { flattenAndDedupeMessagePages, readThread } from '@/data/conversations/thread/threadCache';
import { preserveWidgets } from '@/data/conversations/thread/widgetCache';
import { editRows, type Thread } from './thread';

const FIELDS_OF_THIS_DEVICE = ['images', 'attachments', 'widgets', 'feedback'] as const;

/** The rating that the student gave a moment ago, while the server does not know of it. */
function localFeedback(messageId: string): MessageFeedback | undefined {
  const given = useChatStore.getState().getFeedback(messageId);
  return given && { id: 0, type: given.type, created_at: new Date(given.timestamp).toISOString() };
}

const isOnDevice = (url: string) => /^(file|content|blob|data):/.test(url);

/** Pictures sent from here stay those of the device: nobody waits to see their own photo again. */
function attachedTo(
  message: ChatMessage,
  shown: ChatMessage | undefined,
): Pick<ChatMessage, 'images' | 'attachments'> {
  const own = shown?.images;
  const hasOnlyPictures = own?.length === (shown?.attachments?.length ?? own?.length);
  const isSame = own && hasOnlyPictures && own.length === message.images?.length;
  const { images, attachments } = isSame && own.every(isOnDevice) ? shown : message;
  return {
    images: images ?? own,
    attachments: attachments ?? shown?.attachments,
  };
}

/** A cached message with what the screen knows beyond it; the very same one where that is nothing. */
function withLocalFields(message: ChatMessage, shown: ChatMessage | undefined): ChatMessage {
  const row: ChatMessage = {
    ...message,
    ...attachedTo(message, shown),
    widgets: preserveWidgets(message, shown),
    feedback: message.feedback ?? shown?.feedback ?? localFeedback(message.id),
  };
  return FIELDS_OF_THIS_DEVICE.every((field) => (row[field] ?? null) === (message[field] ?? null))
    ? message
    : row;
}

const isSameRow = (one: ChatMessage, other: ChatMessage) => {
  const keys = Object.keys(one) as (keyof ChatMessage)[];
  return (
    keys.length === Object.keys(other).length &&
    keys.every((key) => Object.is(one[key], other[key]))
  );
};

/**
 * The rows of a thread after its cached messages have changed: these, and in between what only the
 * screen has. A row that looks as before stays the same object, so that it is not drawn again.
 */
export function syncRows(rows: ChatMessage[], cached: readonly ChatMessage[]): ChatMessage[] {
  if (cached.length === 0) return rows;
  const shown = new Map(rows.map((row) => [row.id, row]));
  const synced = cached.map((message) => {
    const before = shown.get(message.id);
    const row = withLocalFields(message, before);
    return before && isSameRow(before, row) ? before : row;
  });
  const cachedIds = new Set(cached.map(({ id }) => id));
  const local = rows.filter(({ id }) => !cachedIds.has(id) && id !== TEMP_ASSISTANT_ID);
  const next =
    local.length > 0
      ? mergeTimeline(synced, rows, new Map(local.map((row) => [row.id, row])))
      : synced;
  const isUnchanged =
    next.length === rows.length && next.every((row, index) => row === rows[index]);
  return isUnchanged ? rows : next;
}

/** Older messages come in above those that are shown, which stay as they are. */
function withHistory(rows: ChatMessage[], cached: readonly ChatMessage[]): ChatMessage[] {
  const shownIds = new Set(rows.map(({ id }) => id));
  const joint = cached.findIndex(({ id }) => shownIds.has(id));
  const isUnread = rows.every(({ id }) => id === TEMP_ASSISTANT_ID);
  const history = isUnread ? cached : cached.slice(0, Math.max(0, joint));
  return history.length > 0 ? [...history, ...rows] : rows;
}

/** Takes over what has changed in the message cache. */
export function followCache(thread: Thread): void {
  const { queryClient, conversationUuid, host } = thread;
  if (!conversationUuid || host.isPreCreation) return;
  // As it is now: what a render has seen of it may be older than the rows.
  const cached = flattenAndDedupeMessagePages(
    readThread(queryClient, conversationUuid)?.pages ?? [],
  );
  editRows(thread, (rows) => {
    const isStreamShown =
      useChatStore.getState().isStreaming && rows.some(({ id }) => id === TEMP_ASSISTANT_ID);
    // The half-written answer must not be lost, nor moved.
    return isStreamShown ? withHistory(rows, cached) : syncRows(rows, cached);
  });
}
