import { useEffect } from 'react';
import { useStore } from 'zustand';
import type { ChatMessage } from '@/data/conversations/chatMessage';
import { useChatStore } from '@/data/conversations/chatStore';
import { isExpertTurnSettledAfter } from '@/data/conversations/expertTurn';
import type { Thread } from './thread';
import { releaseThinkingTurn, releaseTurn } from './turn';

/** In a live session nobody thinks for longer. */
const MAX_LIVE_THINKING_MS = 10_000;

/** Ends a turn that a human tutor has taken over or finished, which no answer of Vyo's will do. */
export function useTurnEnds(thread: Thread, cached: readonly ChatMessage[]): void {
  const id = thread.conversationUuid ?? '';
  const { rows, loading } = useStore(thread.store);
  const turn = useChatStore((state) => state.generationByConversation.get(id));
  const isStreaming = useChatStore((state) => state.isStreaming);
  const isLive = useChatStore(
    (state) => state.conversationComponents.get(id)?.subtype === 'live_session_composer',
  );
  const pin = turn?.processingMessageUuid;
  const isThinking = turn?.status === 'thinking';
  const isAwaited = (loading || isThinking) && !isStreaming;

  useEffect(() => {
    if (!isAwaited) return;
    const isSettled = isExpertTurnSettledAfter(rows, pin) || isExpertTurnSettledAfter(cached, pin);
    if (isSettled) releaseTurn(thread);
  }, [thread, rows, cached, pin, isAwaited]);

  useEffect(() => {
    if (!isLive || !isThinking) return;
    const timer = setTimeout(() => releaseThinkingTurn(thread), MAX_LIVE_THINKING_MS);
    return () => clearTimeout(timer);
  }, [thread, isLive, isThinking]);
}
