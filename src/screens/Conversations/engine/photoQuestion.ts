import { watchSession } from '@/api/sessionEpoch';
import { VYO_QA_AGENT } from '@/data/conversations/agents';
import { mimeFromFileName } from '@/data/conversations/apiMessage';
import type { RetryContext } from '@/data/conversations/chatMessage';
import { useChatStore } from '@/data/conversations/chatStore';
import type { CreateConversationVariables } from '@/data/conversations/conversationService';
import { resolveCreateOutcome } from '@/data/conversations/createOutcome';
import { type QAHandoffSeed, useQAHandoffStore } from '@/data/conversations/handoffStore';
import { hasMessageEvidence, hasServerEvidence } from '@/data/conversations/serverEvidence';
import { noteCreated } from './firstSend';
import { showSent } from './send';
import { markFailed } from './sendFailure';
import { rowsOf, type Thread } from './thread';
import { armTurn, releaseTurn } from './turn';

const { consume, clearFailure, clearCreated } = useQAHandoffStore.getState();

/** Shows a photographed question while it is on its way. */
export function takeSeed(thread: Thread, seed: QAHandoffSeed): void {
  const { conversationUuid, messageUuid, text, imageUri, fileName } = seed;
  const mediaType = mimeFromFileName(fileName) ?? 'image/jpeg';
  showSent(thread, {
    id: messageUuid,
    conversationId: conversationUuid,
    role: 'user',
    content: text,
    images: [imageUri],
    attachments: [{ url: imageUri, name: fileName, mediaType }],
  });
  thread.isCreated = true;
  armTurn(thread, messageUuid);
  consume();
}

/** Shows a photographed question as failed, unless the server has it all the same. */
export async function takeFailure(
  thread: Thread,
  { uuid, agentIdentifier = VYO_QA_AGENT, initialMessage }: CreateConversationVariables,
): Promise<void> {
  if (!uuid || !initialMessage) {
    clearFailure();
    return;
  }
  const { uuid: messageUuid, text, attachments = [], metadata } = initialMessage;
  if (!rowsOf(thread).some(({ id }) => id === messageUuid)) return;
  clearFailure();
  if (hasMessageEvidence(messageUuid)) {
    noteCreated(thread, messageUuid);
    return;
  }
  const isSameSession = watchSession();
  const isStored =
    hasServerEvidence(uuid) && (await resolveCreateOutcome({ uuid, messageUuid })) === 'stored';
  if (!isSameSession()) return;
  if (isStored) {
    noteCreated(thread, messageUuid);
    return;
  }
  const pin = useChatStore.getState().getGeneration(uuid)?.processingMessageUuid;
  if (!pin || pin === messageUuid) releaseTurn(thread, { clearStream: true });
  thread.isCreated = false;
  const message: RetryContext = {
    conversationUuid: uuid,
    messageUuid,
    text,
    attachments,
    createConversation: { agentIdentifier, metadata },
  };
  markFailed(thread, message);
}

export function takeCreated({ host }: Thread, conversationUuid: string): void {
  host.onConversationCreated?.(conversationUuid);
  clearCreated();
}
