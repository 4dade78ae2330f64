import type { ChatMessage } from '@/data/conversations/chatMessage';
import { useChatStore } from '@/data/conversations/chatStore';
import { conversationQuery } from '@/data/conversations/conversationQuery';
import { TEMP_ASSISTANT_ID } from '@/data/conversations/expertTurn';
import { useOutbox } from '@/data/conversations/outbox/outboxStore';
import { reconcileMessagesHead } from '@/data/conversations/thread/newestPage';
import { readThread } from '@/data/conversations/thread/threadCache';
import { Logger } from '@/utils/logger';
import type { Thread } from './thread';
import { endTurn, isStreamingInto, questionOf } from './turn';

export const RECONCILE_INTERVAL_MS = 20_000;

/** Whether an answer stands after the message, or after the last one that the student has added to it. */
function isAnswered(messages: readonly ChatMessage[], messageUuid: string): boolean {
  const asked = messages.findIndex(({ id }) => id === messageUuid);
  if (asked < 0) return false;
  const anchor = Math.max(
    asked,
    messages.findLastIndex(({ role }) => role === 'user'),
  );
  return messages
    .slice(anchor + 1)
    .some(({ id, role }) => role === 'assistant' && id !== TEMP_ASSISTANT_ID);
}

/** Asks the server whether an open turn is still open: its end may have been missed. */
export async function reconcileTurn(thread: Thread): Promise<void> {
  const { conversationUuid, queryClient } = thread;
  const turn = useChatStore.getState().getGeneration(conversationUuid ?? '');
  const isBeingWritten = () =>
    isStreamingInto(thread) && Date.now() - thread.heardAt < RECONCILE_INTERVAL_MS;
  if (!conversationUuid || !turn || turn.status === 'idle' || isBeingWritten()) return;
  const question = questionOf(thread);

  try {
    const { state } = await queryClient.fetchQuery({
      ...conversationQuery(conversationUuid),
      staleTime: 0,
    });
    // After the conversation itself: an answer that ended the turn is then among the messages.
    if (!(await reconcileMessagesHead(queryClient, conversationUuid))) return;
    const newest = readThread(queryClient, conversationUuid)?.pages[0]?.messages ?? [];
    const isOver = state !== undefined && state !== 'processing';
    // An answer may have begun meanwhile, or the server may not have the question yet.
    const isSameTurn = questionOf(thread) === question && !isBeingWritten();
    const isAsked = !useOutbox.getState().sends.some(({ messageUuid }) => messageUuid === question);
    const hasAnswer = question !== null && isAnswered(newest, question);
    if (!isSameTurn || !isAsked || !(isOver || hasAnswer)) return;
    // A server that is at rest may only be about to begin.
    if (hasAnswer) thread.answered.add(question);
    endTurn(thread);
  } catch (error) {
    Logger.warn('[useChatLogic] turn reconcile failed:', error);
  }
}
