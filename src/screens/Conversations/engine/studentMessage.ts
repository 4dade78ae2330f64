import type { ChatMessage } from '@/data/conversations/chatMessage';
import { useChatStore } from '@/data/conversations/chatStore';
import { noteMessageEvidence } from '@/data/conversations/serverEvidence';
import { expectAnswer } from '@/data/conversations/thread/answerBeginnings';
import { restoreThread } from '@/data/conversations/thread/restoreThread';
import {
  clearCreateBoundFailure,
  clearCreateBoundFailureInCache,
  moveStudentMessageToEnd,
  patchStudentMessageInCache,
  removeStudentMessageFromCache,
  upsertStudentMessageInCache,
} from '@/data/conversations/thread/studentMessageCache';
import { persistThread } from '@/data/conversations/thread/threadCache';
import { settleStaleNotFoundReads } from '@/data/conversations/thread/useInfiniteMessages';
import { mapChanged } from '@/utils/mapChanged';
import { editRows, putRow, removeRows, rowsOf, type Thread } from './thread';

/**
 * Shows a message of the student's as the thread's newest. Until the server has answered, the device
 * keeps it in the outbox.
 */
export function showMessage(thread: Thread, message: ChatMessage): void {
  putRow(thread, message);
  thread.store.setState({ lastLocalSendId: message.id });
  expectAnswer(message.id);
  // Without it, the thread on the device would be replaced by this one message.
  restoreThread(thread.queryClient, message.conversationId);
  upsertStudentMessageInCache(thread.queryClient, message.conversationId, message);
  thread.cancelled.delete(message.id);
}

/** Changes a message on the screen, in the cache and on the device. */
export function patchMessage(thread: Thread, id: string, patch: Partial<ChatMessage>): void {
  const { conversationUuid, queryClient } = thread;
  if (!conversationUuid) return;
  editRows(thread, (rows) =>
    mapChanged(rows, (row) => (row.id === id ? { ...row, ...patch } : row)),
  );
  patchStudentMessageInCache(queryClient, conversationUuid, id, patch);
  void persistThread(queryClient, conversationUuid);
}

/** Removes messages from the screen, the cache and the device. */
export function forgetMessages(thread: Thread, ids: readonly string[]): void {
  const { conversationUuid, queryClient } = thread;
  if (!conversationUuid || ids.length === 0) return;
  removeRows(thread, ids);
  restoreThread(queryClient, conversationUuid);
  for (const id of ids) removeStudentMessageFromCache(queryClient, conversationUuid, id);
  void persistThread(queryClient, conversationUuid);
}

/** The server has a message, which may belong to another conversation: its create has not failed. */
export function confirmMessage(thread: Thread, conversationUuid: string, id: string): void {
  const { queryClient } = thread;
  noteMessageEvidence(id);
  settleStaleNotFoundReads(queryClient, conversationUuid);
  editRows(thread, (rows) => clearCreateBoundFailure(rows, conversationUuid, id));
  clearCreateBoundFailureInCache(queryClient, conversationUuid, id);
}

/** Shows a message as the server has it, sent from here or elsewhere. */
export function showStoredMessage(thread: Thread, message: ChatMessage): void {
  const { conversationId } = message;
  const options = { clearSendMarkers: true };
  upsertStudentMessageInCache(thread.queryClient, conversationId, message, options);
  void persistThread(thread.queryClient, conversationId);
  const known = rowsOf(thread).find(({ id }) => id === message.id);
  const { isStreaming, addBufferedMessage } = useChatStore.getState();
  if (!known && isStreaming) {
    addBufferedMessage(message);
    return;
  }
  putRow(thread, {
    ...message,
    content: message.content || (known?.content ?? ''),
    // The pictures that the phone has are there at once.
    images: known?.images ?? message.images,
    attachments: known?.attachments ?? message.attachments,
    choices: message.choices ?? known?.choices,
  });
}

/** A message that is sent once more comes after all that has been said since. */
export function moveMessageToEnd(thread: Thread, id: string): void {
  const { conversationUuid, queryClient } = thread;
  if (!conversationUuid) return;
  editRows(thread, (rows) => [
    ...rows.filter((row) => row.id !== id),
    ...rows.filter((row) => row.id === id),
  ]);
  moveStudentMessageToEnd(queryClient, conversationUuid, id);
  void persistThread(queryClient, conversationUuid);
}
