import type { QueryClient } from '@tanstack/react-query';
import { networkStatus } from '@/utils/networkStatus';
import { VYO_QA_AGENT } from './agents';
import { mimeFromFileName } from './apiMessage';
import type { ChatMessage, RetryContext } from './chatMessage';
import type { CreateConversationVariables } from './conversationService';
import type { QAHandoffSeed } from './handoffStore';
import { upsertStudentMessageInCache } from './thread/studentMessageCache';
import { persistThread } from './thread/threadCache';

/** Creates a conversation with a photographed question as its first message. */
export type QuestionRequest = CreateConversationVariables &
  Required<Pick<CreateConversationVariables, 'uuid' | 'initialMessage'>>;

/** A photographed question as its thread shows it. */
export function questionMessage(seed: QAHandoffSeed): ChatMessage {
  const { conversationUuid, messageUuid, text, imageUri, fileName } = seed;
  const mediaType = mimeFromFileName(fileName) ?? 'image/jpeg';
  return {
    id: messageUuid,
    conversationId: conversationUuid,
    role: 'user',
    content: text,
    images: [imageUri],
    attachments: [{ url: imageUri, name: fileName, mediaType }],
  };
}

/** What sending the question again needs. */
export function questionRetry({
  uuid,
  agentIdentifier = VYO_QA_AGENT,
  initialMessage: { uuid: messageUuid, text, attachments = [], metadata },
}: QuestionRequest): RetryContext {
  return {
    conversationUuid: uuid,
    messageUuid,
    text,
    attachments,
    createConversation: { agentIdentifier, metadata },
  };
}

/**
 * Writes a question that could not be sent into its thread, on the device as well: there it waits
 * to be sent again, whatever is asked or opened meanwhile.
 */
export function keepFailedQuestion(
  queryClient: QueryClient,
  seed: QAHandoffSeed,
  request: QuestionRequest,
): void {
  const offline = !networkStatus.getSnapshot().isInternetReachable;
  upsertStudentMessageInCache(queryClient, request.uuid, {
    ...questionMessage(seed),
    sendStatus: 'failed',
    retryContext: { ...questionRetry(request), offline },
  });
  void persistThread(queryClient, request.uuid);
}
