import { InfoToast } from '@/components/ui/Toast';
import { cancelSendMessage } from '@/data/conversations/messageService';
import { isDelivered } from '@/data/conversations/outbox/delivery';
import { reconcileMessagesHead } from '@/data/conversations/thread/newestPage';
import { i18n } from '@/localization';
import { Logger } from '@/utils/logger';
import type { Thread } from './thread';
import { endTurn, questionOf } from './turn';

/** Stops the answer that is awaited or being written. */
export async function handleStop(thread: Thread): Promise<void> {
  const { conversationUuid, cancelled, answered, haptics } = thread;
  if (!conversationUuid) return;
  const messageUuid = questionOf(thread);
  if (!messageUuid) return;
  cancelled.add(messageUuid);
  endTurn(thread);
  haptics.reset();
  try {
    // The server can only stop what it has.
    if (!(await isDelivered(messageUuid))) return;
    const outcome = await cancelSendMessage(conversationUuid, messageUuid);
    if (outcome !== 'already_completed') return;
    cancelled.delete(messageUuid);
    answered.add(messageUuid);
    if (!thread.isClosed) InfoToast(i18n.t('v3.chat.composer.stopTooLateToast'));
    // The answer may have come just before, and was taken off the screen.
    await reconcileMessagesHead(thread.queryClient, conversationUuid);
  } catch (error) {
    Logger.error('[useChatLogic] Failed to cancel message:', error);
  }
}
