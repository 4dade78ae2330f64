import { InfoToast } from '@/components/ui/Toast';
import { useChatStore } from '@/data/conversations/chatStore';
import { cancelSendMessage } from '@/data/conversations/messageService';
import { i18n } from '@/localization';
import { Logger } from '@/utils/logger';
import type { Thread } from './thread';
import { endTurn, streamOwnerOf } from './turn';

/** Stops the answer that is awaited or being written. */
export async function handleStop(thread: Thread): Promise<void> {
  const { conversationUuid, cancelled, haptics } = thread;
  if (!conversationUuid) return;
  const { getGeneration, isStreaming } = useChatStore.getState();
  const messageUuid =
    (isStreaming && streamOwnerOf(thread)) ||
    getGeneration(conversationUuid)?.processingMessageUuid;
  if (!messageUuid) return;
  cancelled.add(messageUuid);
  endTurn(thread);
  haptics.reset();
  try {
    const outcome = await cancelSendMessage(conversationUuid, messageUuid);
    if (outcome !== 'already_completed') return;
    cancelled.delete(messageUuid);
    if (!thread.isClosed) InfoToast(i18n.t('v3.chat.composer.stopTooLateToast'));
  } catch (error) {
    Logger.error('[useChatLogic] Failed to cancel message:', error);
  }
}
