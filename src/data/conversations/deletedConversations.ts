import { onSessionEnd } from '@/api/session/sessionEnd';

const deleted = new Set<string>();

/** Lists that were asked for before a deletion, and come after it, must not bring the row back. */
export function markDeleted(conversationUuid: string): void {
  deleted.add(conversationUuid);
}

/** The server has refused to delete it. */
export function unmarkDeleted(conversationUuid: string): void {
  deleted.delete(conversationUuid);
}

export const wasDeleted = (conversationUuid: string): boolean => deleted.has(conversationUuid);

onSessionEnd('deleted conversations', () => deleted.clear());
