import { onlineManager } from '@tanstack/react-query';
import { watchSession } from '@/api/sessionEpoch';
import { useUIStore } from '@/data/app/uiStore';
import type { ChatMessage, RetryContext } from '@/data/conversations/chatMessage';
import { useChatStore } from '@/data/conversations/chatStore';
import {
  choicesAnswerPromptRoot,
  isPromptAnsweredByChoices,
} from '@/data/conversations/choiceAnswers';
import { DEFAULT_COMPOSER } from '@/data/conversations/conversationComponent';
import { resolveCreateOutcome } from '@/data/conversations/createOutcome';
import { sendMessage } from '@/data/conversations/messageService';
import { enqueueBehindOthers } from '@/data/conversations/outbox/outboxStore';
import { reconcileMessagesHead } from '@/data/conversations/thread/newestPage';
import { flattenAndDedupeMessagePages, readThread } from '@/data/conversations/thread/threadCache';
import { Logger } from '@/utils/logger';
import { retireFailedCommits } from './componentSlot';
import { create, noteCreated, settleFailedCreate } from './firstSend';
import { explainRefusal } from './sendFailure';
import { forgetMessages, moveMessageToEnd, patchMessage } from './studentMessage';
import { rowsOf, type Thread } from './thread';
import { armTurn, endTurnOf, releaseTurn } from './turn';

/** The same prompt was answered again, and that answer has arrived. */
function isAnsweredSince(rows: readonly ChatMessage[], { messageUuid, choices }: RetryContext) {
  const later = rows.slice(rows.findIndex(({ id }) => id === messageUuid) + 1);
  return later.some(
    (row) =>
      row.role === 'user' &&
      row.sendStatus !== 'failed' &&
      choices?.some((choice) => choicesAnswerPromptRoot(row.choices ?? [], choice)),
  );
}

/** The conversation exists: another message of the thread has reached the server. */
function isKnownToServer(thread: Thread, messageUuid: string): boolean {
  if (thread.isCreated) return true;
  if (thread.host.isPreCreation) return false;
  const pages = readThread(thread.queryClient, thread.conversationUuid ?? '')?.pages ?? [];
  return flattenAndDedupeMessagePages(pages).some(
    ({ id, sendStatus }) => id !== messageUuid && !sendStatus,
  );
}

async function createAgain(thread: Thread, message: RetryContext): Promise<void> {
  const { conversationUuid, messageUuid } = message;
  const isSameSession = watchSession();
  const outcome = await resolveCreateOutcome({ uuid: conversationUuid, messageUuid });
  if (!isSameSession()) return;
  if (outcome === 'stored') {
    noteCreated(thread, messageUuid);
    releaseTurn(thread);
    await reconcileMessagesHead(thread.queryClient, conversationUuid);
    return;
  }
  await create(thread, message);
}

function resend(thread: Thread, message: RetryContext): Promise<unknown> {
  const { conversationUuid, messageUuid, text, attachments, choices } = message;
  if (choices) return sendMessage({ conversationUuid, messageUuid, choices });
  if (message.createConversation) return createAgain(thread, message);
  return thread.host.sendMessage({ conversationUuid, messageUuid, text, attachments });
}

/** The prompt that was answered at last leaves the composer's place. */
function closeAnsweredPrompt({ conversationUuid }: Thread, { choices }: RetryContext): void {
  const { getConversationComponent, setConversationComponent } = useChatStore.getState();
  const component = getConversationComponent(conversationUuid ?? '');
  if (conversationUuid && choices && component && isPromptAnsweredByChoices(component, choices)) {
    setConversationComponent(conversationUuid, DEFAULT_COMPOSER);
  }
}

/** Sends a failed message again. */
export async function retryMessage(thread: Thread, messageUuid: string): Promise<void> {
  const rows = rowsOf(thread);
  const message = rows.find(({ id }) => id === messageUuid)?.retryContext;
  if (!message) {
    const text = '[useChatLogic] retry ignored — no retryContext for uuid';
    Logger.error(text, messageUuid, rows.length);
    return;
  }
  if (thread.retrying.has(messageUuid)) return;
  if (thread.host.isConsentLocked) {
    useUIStore.getState().openVyoDisclaimer(() => void retryMessage(thread, messageUuid));
    return;
  }
  if (message.choices && isAnsweredSince(rows, message)) {
    forgetMessages(thread, [messageUuid]);
    return;
  }
  const createConversation = isKnownToServer(thread, messageUuid)
    ? undefined
    : message.createConversation;
  thread.retrying.add(messageUuid);
  if (!createConversation && !message.choices) enqueueBehindOthers(message);
  patchMessage(thread, messageUuid, { sendStatus: 'pending' });
  moveMessageToEnd(thread, messageUuid);
  thread.store.setState({ lastLocalSendId: messageUuid });
  if (onlineManager.isOnline()) armTurn(thread, messageUuid);
  thread.cancelled.delete(messageUuid);
  try {
    await resend(thread, { ...message, createConversation });
    patchMessage(thread, messageUuid, { sendStatus: undefined, retryContext: undefined });
    closeAnsweredPrompt(thread, message);
  } catch (error) {
    Logger.error('[useChatLogic] retry failed', error);
    endTurnOf(thread, messageUuid);
    if (createConversation) settleFailedCreate(thread, error, createConversation);
    explainRefusal(thread, error, message, (id) => void retryMessage(thread, id));
    thread.retrying.delete(messageUuid);
    if (message.choices) retireFailedCommits(thread);
  } finally {
    thread.retrying.delete(messageUuid);
  }
}
