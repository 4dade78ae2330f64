import type { QueryClient } from '@tanstack/react-query';
import { conversationKeys } from '../conversationKeys';
import {
  type ConversationCategory,
  type ConversationPage,
  type ConversationRecord,
  conversationCategory,
} from '../conversationRecord';
import { useOutbox } from '../outbox/outboxStore';
import { cachedLists } from './listCache';

/** How long a row that was moved up on this device stands above what the server lists. */
export const PROMOTION_GRACE_MS = 30_000;

const listedPages = (queryClient: QueryClient) =>
  cachedLists(queryClient, conversationKeys.lists()).map(({ pages }) => pages);

/** Puts those known rows before a fresh first page that it lacks and that must not get lost. */
function preserveRows(
  queryClient: QueryClient,
  page: ConversationPage,
  category: ConversationCategory | undefined,
  isKept: (row: ConversationRecord) => boolean,
): ConversationPage {
  const seen = new Set(page.results.map(({ id }) => id));
  const kept = listedPages(queryClient)
    .flat()
    .flatMap(({ results }) => results)
    .filter((row) => {
      if (seen.has(row.id) || !isKept(row)) return false;
      if (category && conversationCategory(row) !== category) return false;
      seen.add(row.id);
      return true;
    });
  return kept.length > 0 ? { ...page, results: [...kept, ...page.results] } : page;
}

/** Keeps the conversations whose first message is still queued or has failed. */
export function preserveFailedConversationsInPage(
  queryClient: QueryClient,
  page: ConversationPage,
  category?: ConversationCategory,
): ConversationPage {
  const { sends } = useOutbox.getState();
  const isBeingCreated = (id: string) =>
    sends.some((send) => send.createConversation && send.conversationUuid === id);
  return preserveRows(
    queryClient,
    page,
    category,
    ({ id, send_status }) =>
      send_status === 'failed' || (send_status === 'queued' && isBeingCreated(id)),
  );
}

/** Keeps the conversations that moved up a moment ago, which the server may not have noticed. */
export function preservePromotedConversationsInPage(
  queryClient: QueryClient,
  page: ConversationPage,
  category?: ConversationCategory,
): ConversationPage {
  const now = Date.now();
  const older = new Set(
    listedPages(queryClient)
      .flatMap((pages) => pages.slice(1))
      .flatMap(({ results }) => results.map(({ id }) => id)),
  );
  return preserveRows(queryClient, page, category, ({ id, locallyPromotedAt }) => {
    if (locallyPromotedAt === undefined || older.has(id)) return false;
    const age = now - locallyPromotedAt;
    return age >= 0 && age < PROMOTION_GRACE_MS;
  });
}
