import { useQueryClient } from '@tanstack/react-query';
import { useIsFocused } from 'expo-router/react-navigation';
import { useCallback, useEffect, useRef } from 'react';
import type { ChatMessage } from '@/data/conversations/chatMessage';
import { markConversationRead } from '@/data/conversations/conversationService';
import { patchConversationInCaches } from '@/data/conversations/lists/conversationPatches';
import { holdConversationOpen } from '@/data/conversations/lists/openConversations';
import { Logger } from '@/utils/logger';
import { useIsAppActive } from '@/utils/react/useIsAppActive';

const INBOUND = ['assistant', 'tutor', 'system'];

/** Changes whenever something has come that the student can read; never by their own messages. */
export function latestInboundReadKey(messages: readonly ChatMessage[]): string {
  const newest = messages.findLast(({ role }) => INBOUND.includes(role));
  if (!newest) return '';
  const answered = (newest.widgets ?? [])
    .filter(({ params }) => params?.state === 'answered')
    .map(({ widgetUuid }) => `|${widgetUuid}:answered`);
  return [newest.id, ...answered].join('');
}

type ReadMarkOptions = {
  /** The server has the conversation, and the student really looks into it. */
  enabled: boolean;
  /** Its messages have been loaded. */
  settled: boolean;
};

/** What the student looks at counts as read, also while it arrives. */
export function useMarkConversationRead(
  conversationUuid: string | null,
  messages: readonly ChatMessage[],
  { enabled, settled }: ReadMarkOptions,
): void {
  const queryClient = useQueryClient();
  const isFocused = useIsFocused();
  const isAppActive = useIsAppActive();
  const watched = enabled && isFocused && isAppActive ? conversationUuid : null;
  const readKey = latestInboundReadKey(messages);
  const seenKey = useRef<string | null>(null);

  const mark = useCallback(
    (id: string) => {
      patchConversationInCaches(queryClient, id, { unread_ai_count: 0, unread_expert_count: 0 });
      markConversationRead(id).catch((error) =>
        Logger.warn('[useMarkConversationRead] /read failed:', error),
      );
    },
    [queryClient],
  );

  useEffect(() => {
    if (!watched) return;
    mark(watched);
    seenKey.current = null;
    return holdConversationOpen(watched);
  }, [watched, mark]);

  useEffect(() => {
    if (!watched || !settled) return;
    const before = seenKey.current;
    seenKey.current = readKey;
    if (before !== null && before !== readKey) mark(watched);
  }, [watched, settled, readKey, mark]);
}
