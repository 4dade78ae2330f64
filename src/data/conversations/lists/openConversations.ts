import { onSessionEnd } from '@/api/session/sessionEnd';

/** How often each conversation is open in front of the student. */
const holds = new Map<string, number>();

/**
 * Says that the student is reading a conversation: nothing in it counts as unread.
 * Gives the function that ends this, to be called once.
 */
export function holdConversationOpen(id: string): () => void {
  holds.set(id, (holds.get(id) ?? 0) + 1);
  return () => {
    const others = (holds.get(id) ?? 0) - 1;
    if (others > 0) holds.set(id, others);
    else holds.delete(id);
  };
}

export const isConversationOpen = (id: string): boolean => holds.has(id);

onSessionEnd('open conversations', () => holds.clear());
