import { type QueryClient, useQueryClient } from '@tanstack/react-query';
import { useEffect, useRef } from 'react';
import { useAuthStore } from '@/api/session/authStore';
import type { SocketStatus, SocketSubscribe } from '@/api/socket/events';
import { asText, type JsonObject } from '@/utils/jsonObject';
import { Logger } from '@/utils/logger';
import { useForeground } from '@/utils/react/useForeground';
import { conversationKeys } from '../conversationKeys';
import { noteMessageEvidence, noteServerEvidence } from '../serverEvidence';
import { findInCategoryLists, refreshCategoryLists } from './categoryLists';
import { promoteConversationInList, removeArchivedRow } from './conversationListEdits';
import {
  conversationUpdatedPatch,
  isNewerActivity,
  messageCreatedPatch,
  patchConversationInCaches,
} from './conversationPatches';
import { reconcileHeadIfNeverRead, revalidateConversationHead } from './headRevalidation';
import { cachedLists } from './listCache';
import type { ConversationPatch } from './promotion';
import { clearArchived, isKnownArchived, noteArchived } from './recentlyArchived';
import { findConversationInListCache } from './upsertConversationInList';

const isSignedIn = () => Boolean(useAuthStore.getState().token);

/** Something may have happened that nobody told us about. */
function catchUp(queryClient: QueryClient): void {
  if (!isSignedIn()) return;
  void revalidateConversationHead(queryClient, { reconcile: true });
  refreshCategoryLists(queryClient);
}

/** Reads the inbox's top for a conversation that it does not hold. */
function fetchUnknown(queryClient: QueryClient): void {
  void revalidateConversationHead(queryClient, { force: true });
  refreshCategoryLists(queryClient);
}

function trackArchive(queryClient: QueryClient, uuid: string, archivedAt: unknown): void {
  if (archivedAt === null) clearArchived(uuid);
  if (typeof archivedAt !== 'string') return;
  noteArchived(uuid);
  removeArchivedRow(queryClient, uuid);
}

function newestActivity(queryClient: QueryClient): string | undefined {
  return cachedLists(queryClient, conversationKeys.lists())
    .map(({ pages }) => pages[0]?.results[0]?.modified_at)
    .find(Boolean);
}

function moveUp(queryClient: QueryClient, uuid: string, patch: ConversationPatch): void {
  const row =
    findConversationInListCache(queryClient, uuid) ?? findInCategoryLists(queryClient, uuid);
  if (row) {
    if (isNewerActivity(row.modified_at, patch.modified_at)) {
      promoteConversationInList(queryClient, uuid, patch);
    }
  } else if (isNewerActivity(newestActivity(queryClient), patch.modified_at)) {
    fetchUnknown(queryClient);
  }
}

export function handleConversationUpdated(queryClient: QueryClient, payload: JsonObject): void {
  const uuid = asText(payload.uuid);
  if (!uuid) return;
  noteServerEvidence(uuid);
  trackArchive(queryClient, uuid, payload.archived_at);
  const patch = conversationUpdatedPatch(payload);
  if (!patch) return;
  Logger.log('[useInboxRealtimeSync] 📝 conversation_updated:', uuid);
  if (patch.modified_at && !isKnownArchived(uuid)) moveUp(queryClient, uuid, patch);
  patchConversationInCaches(queryClient, uuid, patch);
}

export function handleMessageCreated(queryClient: QueryClient, payload: JsonObject): void {
  const uuid = asText(payload.conversation_uuid);
  if (!uuid) return;
  noteServerEvidence(uuid);
  if (payload.sender === 'student') noteMessageEvidence(asText(payload.uuid));
  if (isKnownArchived(uuid)) return;
  const now = new Date().toISOString();
  const patch = messageCreatedPatch(payload, now) ?? { modified_at: now };
  if (!promoteConversationInList(queryClient, uuid, patch)) fetchUnknown(queryClient);
}

/** Keeps the inbox right for as long as the session's socket lives. */
export function useInboxRealtimeSync(subscribe: SocketSubscribe, status: SocketStatus): void {
  const queryClient = useQueryClient();
  const hasBeenOpen = useRef(false);

  useForeground(() => catchUp(queryClient));

  useEffect(() => {
    if (status !== 'open') return;
    if (hasBeenOpen.current) catchUp(queryClient);
    else if (isSignedIn()) void reconcileHeadIfNeverRead(queryClient);
    hasBeenOpen.current = true;
  }, [status, queryClient]);

  useEffect(() => {
    const unsubscribe = [
      subscribe('vyo', 'conversation_updated', (payload) =>
        handleConversationUpdated(queryClient, payload),
      ),
      subscribe('vyo', 'conversation_message_created', (payload) =>
        handleMessageCreated(queryClient, payload),
      ),
    ];
    return () => {
      for (const stop of unsubscribe) stop();
    };
  }, [subscribe, queryClient]);
}
