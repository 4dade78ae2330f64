import { onSessionEnd } from '@/api/session/sessionEnd';
import { createSignal } from '@/utils/signal';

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

/** Tells whenever the server has shown for the first time that it has a message of the student's. */
export const messageEvidence = createSignal();

/** Remembers that the server has echoed a student's message. */
export function noteMessageEvidence(messageUuid: Uuid): void {
  if (!messageUuid || messages.has(messageUuid)) return;
  messages.add(messageUuid);
  messageEvidence.notify();
}

export function hasMessageEvidence(messageUuid: Uuid): boolean {
  return messageUuid ? messages.has(messageUuid) : false;
}

export function resetServerEvidence(): void {
  conversations.clear();
  messages.clear();
}

onSessionEnd('server evidence', resetServerEvidence);
