import type { SocketAction, SocketHandler, SocketSubscribe } from '@/api/socket/events';
import { noticeDescriptionKey, transformApiMessage } from '@/data/conversations/apiMessage';
import type { ChatMessage } from '@/data/conversations/chatMessage';
import { useChatStore } from '@/data/conversations/chatStore';
import { TEMP_ASSISTANT_ID } from '@/data/conversations/expertTurn';
import {
  conversationUpdatedPatch,
  patchConversationInCaches,
} from '@/data/conversations/lists/conversationPatches';
import { noteMessageEvidence, noteServerEvidence } from '@/data/conversations/serverEvidence';
import { noteAnswerPart } from '@/data/conversations/thread/answerBeginnings';
import { reconcileMessagesHead } from '@/data/conversations/thread/newestPage';
import { hasCreateBoundFailureInCache } from '@/data/conversations/thread/studentMessageCache';
import { appendMessage, editThread, persistThread } from '@/data/conversations/thread/threadCache';
import { settleStaleNotFoundReads } from '@/data/conversations/thread/useInfiniteMessages';
import { preserveWidgets, upsertWidgetIntoMessages } from '@/data/conversations/thread/widgetCache';
import { asText, type JsonObject } from '@/utils/jsonObject';
import { Logger } from '@/utils/logger';
import { onComponentUpdated } from './componentSlot';
import { confirmMessage, showStoredMessage } from './studentMessage';
import { editRows, putRow, removeRows, rowsOf, type Thread } from './thread';
import {
  armTurn,
  endTurn,
  isLiveSession,
  isStreamingInto,
  isTurnOf,
  questionOf,
  releaseThinkingTurn,
  releaseTurn,
  takeStream,
} from './turn';

const chat = () => useChatStore.getState();

/**
 * Events may come late or twice: nothing more is expected of an answer that was stopped or is
 * complete. A part that names no message may belong to any that was stopped.
 */
const isOver = ({ cancelled, answered }: Thread, messageUuid: string | undefined) =>
  messageUuid ? cancelled.has(messageUuid) || answered.has(messageUuid) : cancelled.size > 0;

/** The server has a conversation: true when a first message no longer counts as failed. */
export async function confirmConversation(
  { queryClient }: Thread,
  conversationUuid: string,
): Promise<boolean> {
  settleStaleNotFoundReads(queryClient, conversationUuid);
  if (!hasCreateBoundFailureInCache(queryClient, conversationUuid)) return false;
  await reconcileMessagesHead(queryClient, conversationUuid);
  return !hasCreateBoundFailureInCache(queryClient, conversationUuid);
}

function onServerProcessing(thread: Thread, payload: JsonObject): void {
  const conversationUuid = asText(payload.conversation_uuid);
  const messageUuid = asText(payload.student_message_uuid);
  if (!conversationUuid) return;
  noteServerEvidence(conversationUuid);
  if (messageUuid) confirmMessage(thread, conversationUuid, messageUuid);
  else void confirmConversation(thread, conversationUuid);
  const isOwn = conversationUuid === thread.conversationUuid;
  if (!isOwn || (messageUuid && isOver(thread, messageUuid))) return;
  armTurn(thread, messageUuid);
}

function onChunk(thread: Thread, payload: JsonObject): void {
  const { conversationUuid } = thread;
  const messageUuid = asText(payload.student_message_uuid);
  if (!conversationUuid || payload.conversation_uuid !== conversationUuid) return;
  if (messageUuid && !thread.answered.has(messageUuid)) thread.writtenFor = messageUuid;
  const isFirst = !messageUuid || noteAnswerPart(messageUuid);
  if (isOver(thread, messageUuid)) return;
  const status = chat().getGeneration(conversationUuid)?.status;
  if (isLiveSession(thread)) {
    if (status === 'streaming') endTurn(thread);
    return;
  }
  noteMessageEvidence(messageUuid);
  const owner = messageUuid ?? null;
  const isNext = isStreamingInto(thread) && questionOf(thread) === owner;
  if (!isFirst && !isNext) {
    // Half an answer must not look like the whole, which is awaited instead.
    if (!status) armTurn(thread, messageUuid);
    return;
  }
  const left = takeStream(conversationUuid, owner);
  if (left) {
    const text = '[useChatLogic] Discarding an unclosed answer — a turn-close echo was missed';
    Logger.warn(text, { next: owner, discarded: left.length });
  }
  if (status !== 'streaming') chat().setChatStatus(conversationUuid, 'streaming');
  thread.heardAt = Date.now();
  thread.haptics.onChunk();
  chat().setStreamingMessage(TEMP_ASSISTANT_ID, asText(payload.chunk) ?? '');
  editRows(thread, (rows) =>
    rows.some(({ id }) => id === TEMP_ASSISTANT_ID)
      ? rows
      : [
          ...rows,
          {
            id: TEMP_ASSISTANT_ID,
            conversationId: conversationUuid,
            role: 'assistant',
            content: '',
          },
        ],
  );
}

/**
 * Adds a message to the cached thread, or replaces it there by its newer form. The device keeps it as
 * well: it can then be read after a restart without a connection.
 */
function writeToCache({ queryClient }: Thread, message: ChatMessage): void {
  editThread(queryClient, message.conversationId, (pages) => {
    const [newest, ...older] = pages;
    const known = newest?.messages.find(({ id }) => id === message.id);
    if (!newest || !known) return appendMessage(pages, message);
    const merged = { ...message, widgets: preserveWidgets(message, known) };
    const messages = newest.messages.map((other) => (other === known ? merged : other));
    return [{ ...newest, messages }, ...older];
  });
  void persistThread(queryClient, message.conversationId);
}

/** Shows a message that nobody waits for. */
function showInPassing(thread: Thread, message: ChatMessage): void {
  const known = rowsOf(thread).find(({ id }) => id === message.id);
  putRow(thread, { ...message, widgets: preserveWidgets(message, known) });
  writeToCache(thread, message);
}

function showAnswer(thread: Thread, message: ChatMessage): void {
  const { streamingText } = chat();
  const awaited = questionOf(thread);
  const question = thread.writtenFor ?? awaited;
  thread.writtenFor = null;
  // After a notice the answer proper may still come.
  if (question && !message.descriptionKey) thread.answered.add(question);
  // It was stopped too late, and the student has asked on.
  if (awaited && question !== awaited) {
    showInPassing(thread, message);
    return;
  }
  releaseTurn(thread, { clearStream: true });
  thread.committedChoices = null;
  thread.haptics.onDone();

  let { content } = message;
  if (!content && !message.descriptionKey && streamingText) {
    content = streamingText;
    Logger.error(
      '[useChatLogic] ❗ Final vyo echo carried no text after a non-empty stream — keeping the streamed answer',
      { uuid: message.id, length: streamingText.length },
    );
  }
  const known = rowsOf(thread).find(({ id }) => id === message.id);
  const answer = { ...message, content, widgets: preserveWidgets(message, known) };
  if (rowsOf(thread).some(({ id }) => id === TEMP_ASSISTANT_ID)) {
    removeRows(thread, [answer.id]);
    editRows(thread, (rows) => rows.map((row) => (row.id === TEMP_ASSISTANT_ID ? answer : row)));
  } else {
    putRow(thread, answer);
  }
  for (const held of chat().getBufferedMessages()) putRow(thread, held);
  chat().clearBufferedMessages();
  writeToCache(thread, answer);
}

/** Whether a message has come before, and the student has written on since. */
function isOldNews(thread: Thread, { id }: ChatMessage): boolean {
  const rows = rowsOf(thread);
  const index = rows.findIndex((row) => row.id === id);
  return index >= 0 && rows.slice(index + 1).some(({ role }) => role === 'user');
}

function onMessageCreated(thread: Thread, payload: JsonObject): void {
  const message = transformApiMessage(payload);
  if (!message || !thread.conversationUuid) return;
  const { conversationId } = message;
  noteServerEvidence(conversationId);
  if (payload.sender === 'student') confirmMessage(thread, conversationId, message.id);
  else void confirmConversation(thread, conversationId);
  if (conversationId !== thread.conversationUuid) return;

  const isVyo = payload.sender === 'vyo';
  if (message.role !== 'user' && isOldNews(thread, message)) {
    showInPassing(thread, message);
  } else if (isVyo && isLiveSession(thread) && !noticeDescriptionKey(payload.contents)) {
    endTurn(thread);
  } else if (message.role === 'tutor' || message.role === 'separator') {
    releaseThinkingTurn(thread);
    putRow(thread, message);
    writeToCache(thread, message);
  } else if (message.role === 'system') {
    endTurn(thread);
    thread.haptics.reset();
    putRow(thread, message);
    writeToCache(thread, message);
  } else if (isVyo) {
    showAnswer(thread, message);
  } else {
    showStoredMessage(thread, { ...message, role: 'user' });
  }
}

function onMessageCancelled(thread: Thread, payload: JsonObject): void {
  if (!thread.conversationUuid || payload.conversation_uuid !== thread.conversationUuid) return;
  const messageUuid = asText(payload.student_message_uuid);
  if (messageUuid) thread.cancelled.add(messageUuid);
  if (thread.writtenFor === messageUuid) thread.writtenFor = null;
  // The server may hear of a stop late, when the next question is waiting for its answer already.
  if (messageUuid && !isTurnOf(thread, messageUuid)) return;
  endTurn(thread);
  thread.committedChoices = null;
  thread.haptics.reset();
}

function onConversationUpdated({ queryClient }: Thread, payload: JsonObject): void {
  const uuid = asText(payload.uuid);
  const patch = uuid ? conversationUpdatedPatch(payload) : null;
  if (uuid && patch) patchConversationInCaches(queryClient, uuid, patch);
}

function onWidget(thread: Thread, payload: JsonObject): void {
  if (payload.conversation_uuid !== thread.conversationUuid) return;
  editRows(thread, (rows) => upsertWidgetIntoMessages(rows, payload));
}

const HANDLERS = {
  conversation_message_server_processing: onServerProcessing,
  conversation_message_chunk_generated: onChunk,
  conversation_message_created: onMessageCreated,
  conversation_message_cancelled: onMessageCancelled,
  conversation_updated: onConversationUpdated,
  conversation_message_widget_rendered: onWidget,
  conversation_message_widget_updated: onWidget,
  conversation_component_updated: onComponentUpdated,
} satisfies Record<SocketAction<'vyo'>, (thread: Thread, payload: JsonObject) => void>;

/** Has the thread follow what the server pushes. Gives the function that ends this. */
export function followSocket(thread: Thread, subscribe: SocketSubscribe): () => void {
  const subscriptions = Object.entries(HANDLERS).map(([action, handle]) => {
    const handler: SocketHandler = (payload) => handle(thread, payload);
    return subscribe('vyo', action as SocketAction<'vyo'>, handler);
  });
  return () => {
    for (const stop of subscriptions) stop();
  };
}
