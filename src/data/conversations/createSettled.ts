import type { QueryClient } from '@tanstack/react-query';
import { onSessionEnd } from '@/api/session/sessionEnd';
import { createSignal } from '@/utils/signal';
import { conversationKeys } from './conversationKeys';

/** The student has begun a conversation. */
export const conversationCreated = createSignal();

/** Several paths may find that a create has succeeded; by the conversation's first message. */
const announced = new Set<string>();
onSessionEnd('created conversations', () => announced.clear());

/** What follows a create that the server has accepted. */
export function runCreateSettledEffects(queryClient: QueryClient, messageUuid?: string): void {
  void queryClient.invalidateQueries({ queryKey: conversationKeys.all });
  if (messageUuid && announced.has(messageUuid)) return;
  if (messageUuid) announced.add(messageUuid);
  conversationCreated.notify();
}
