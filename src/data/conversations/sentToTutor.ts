import { onSessionEnd } from '@/api/session/sessionEnd';

const conversations = new Set<string>();

/** Remembers that a conversation's question went to a human tutor, before the server says so. */
export function markSentToTutor(conversationUuid: string): void {
  conversations.add(conversationUuid);
}

export function wasSentToTutor(conversationUuid: string): boolean {
  return conversations.has(conversationUuid);
}

onSessionEnd('questions sent to a tutor', () => conversations.clear());
