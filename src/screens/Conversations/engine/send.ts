import { onlineManager } from '@tanstack/react-query';
import { Keyboard } from 'react-native';
import type {
  MessageAttachment,
  RetryContext,
  UploadedAttachment,
} from '@/data/conversations/chatMessage';
import { isExpertTurnActive } from '@/data/conversations/expertTurn';
import { generateMessageUuid } from '@/data/conversations/messageService';
import { enqueueBehindOthers } from '@/data/conversations/outbox/outboxStore';
import { Logger } from '@/utils/logger';
import { create, creationFor, isBeingCreated, isFirstSend, settleFailedCreate } from './firstSend';
import { retryMessage } from './retry';
import { explainRefusal } from './sendFailure';
import { showMessage } from './studentMessage';
import { rowsOf, type Thread } from './thread';
import { armTurn, endTurnOf } from './turn';

/** Whether a message would be taken now. What the composer holds stays there until it is. */
export function canSend(thread: Thread): boolean {
  return (
    thread.conversationUuid !== null &&
    !isExpertTurnActive(rowsOf(thread)) &&
    !isBeingCreated(thread)
  );
}

export async function handleSend(
  thread: Thread,
  text: string,
  attachments: UploadedAttachment[] = [],
  imageUris: string[] = [],
  shownAttachments: MessageAttachment[] = [],
): Promise<void> {
  const { conversationUuid, host } = thread;
  if (!text.trim() && attachments.length === 0) return;
  if (!conversationUuid || !canSend(thread)) {
    Logger.log('[useChatLogic] Send dropped: the conversation takes no message now');
    return;
  }
  Keyboard.dismiss();
  const createConversation = isFirstSend(thread) ? creationFor(thread) : undefined;
  const message: RetryContext = {
    conversationUuid,
    messageUuid: generateMessageUuid(),
    text,
    attachments,
    imageUris,
    createConversation,
  };
  const { messageUuid } = message;
  if (!createConversation) enqueueBehindOthers(message);
  showMessage(thread, {
    id: messageUuid,
    conversationId: conversationUuid,
    role: 'user',
    content: text,
    ...(imageUris.length > 0 && { images: imageUris }),
    ...(shownAttachments.length > 0 && { attachments: shownAttachments }),
  });
  if (onlineManager.isOnline()) armTurn(thread, messageUuid);

  try {
    if (createConversation) {
      await create(thread, message);
    } else {
      await host.sendMessage({ conversationUuid, messageUuid, text, attachments });
    }
  } catch (error) {
    Logger.error('Error in chat flow:', error);
    endTurnOf(thread, messageUuid);
    if (createConversation) settleFailedCreate(thread, error, createConversation);
    explainRefusal(thread, error, message, (id) => void retryMessage(thread, id));
  }
}
