import { useMutation } from '@tanstack/react-query';
import type { CreateConversationVariables } from '../conversationService';
import { sendThroughOutbox } from './delivery';

export const CREATE_CONVERSATION_MUTATION_KEY = ['create-conversation'] as const;

type FirstMessage = Required<Pick<CreateConversationVariables, 'uuid' | 'initialMessage'>> &
  Pick<CreateConversationVariables, 'agentIdentifier'>;

/** Creates a conversation with its first message. */
export function useCreateConversation() {
  return useMutation({
    mutationKey: CREATE_CONVERSATION_MUTATION_KEY,
    mutationFn: ({ uuid, agentIdentifier, initialMessage }: FirstMessage) =>
      sendThroughOutbox({
        conversationUuid: uuid,
        messageUuid: initialMessage.uuid,
        text: initialMessage.text,
        attachments: initialMessage.attachments ?? [],
        createConversation: { agentIdentifier, metadata: initialMessage.metadata },
      }),
    networkMode: 'always',
    retry: false,
  });
}
