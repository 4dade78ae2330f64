import type { FeedbackKind } from '@/data/conversations/chatMessage';
import { useChatStore } from '@/data/conversations/chatStore';
import { mapChanged } from '@/utils/mapChanged';
import { editRows, type Thread } from './thread';

/** Shows the student's rating of an answer at once. */
export function showFeedback(thread: Thread, messageUuid: string, kind: FeedbackKind): void {
  useChatStore.getState().setFeedback(messageUuid, kind);
  const type = kind === 'like' ? 1 : 0;
  const feedback = { id: 0, type, created_at: new Date().toISOString() };
  editRows(thread, (rows) =>
    mapChanged(rows, (row) => (row.id === messageUuid ? { ...row, feedback } : row)),
  );
}
