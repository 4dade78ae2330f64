import type { QueryClient } from '@tanstack/react-query';
import { CREATE_CONVERSATION_MUTATION_KEY, SEND_MESSAGE_MUTATION_KEY } from '@/api/queryKeyRoots';
import { type CreateConversationVariables, createConversation } from './conversationService';
import { type SendMessageVariables, sendMessage } from './messageService';

export const sendMessageMutationFn = (variables: SendMessageVariables) => sendMessage(variables);

export const createConversationMutationFn = (variables?: CreateConversationVariables) =>
  createConversation(variables);

/** Lets sends that were restored from the device, which carry no function of their own, run again. */
export function registerOutboxMutationDefaults(queryClient: QueryClient): void {
  queryClient.setMutationDefaults(SEND_MESSAGE_MUTATION_KEY, { mutationFn: sendMessageMutationFn });
  queryClient.setMutationDefaults(CREATE_CONVERSATION_MUTATION_KEY, {
    mutationFn: createConversationMutationFn,
  });
}
