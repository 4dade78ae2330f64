import { onSessionEnd } from '@/api/session/sessionEnd';

const conversations = new Set<string>();
const messages = new Set<string>();

type Uuid = string | null | undefined;

/** Remembers that the server has shown a conversation to exist. */
export function noteServerEvidence(conversationUuid: Uuid): void {
  if (conversationUuid) conversations.add(conversationUuid);
}

export function hasServerEvidence(conversationUuid: Uuid): boolean {
  return conversationUuid ? conversations.has(conversationUuid) : false;
}

/** Remembers that the server has echoed a student's message. */
export function noteMessageEvidence(messageUuid: Uuid): void {
  if (messageUuid) messages.add(messageUuid);
}

export function hasMessageEvidence(messageUuid: Uuid): boolean {
  return messageUuid ? messages.has(messageUuid) : false;
}

export function resetServerEvidence(): void {
  conversations.clear();
  messages.clear();
}

onSessionEnd('server evidence', resetServerEvidence);
