import type { QueryClient } from '@tanstack/react-query';
import { is404 } from '@/api/ApiError';
import { Logger } from '@/utils/logger';
import { wasBegunHere } from '../creations';
import { wasDeleted } from '../deletedConversations';
import { isExpertTurnActive } from '../expertTurn';
import { messageKeys } from '../messageService';
import { flattenAndDedupeMessagePages, readThread } from './threadCache';

type Loading = {
  conversationUuid: string | null | undefined;
  isInitialLoadError: boolean;
  messagesError: unknown;
  hasOlderPageError: boolean;
  conversationError: unknown;
  hasLocalFailedCreate: boolean;
};

/** A conversation that the server does not have yet is neither missing nor broken. */
export function deriveConversationLoadState({
  conversationUuid,
  isInitialLoadError,
  messagesError,
  hasOlderPageError,
  conversationError,
  hasLocalFailedCreate,
}: Loading) {
  const hasNoMessages = isInitialLoadError && is404(messagesError);
  const isBegunHere = wasBegunHere(conversationUuid ?? '') && !wasDeleted(conversationUuid ?? '');
  const isOnlyHere = hasLocalFailedCreate || isBegunHere;
  const isNotFound = !isOnlyHere && (hasNoMessages || is404(conversationError));
  const isLoadFailure = Boolean(conversationUuid) && isInitialLoadError;
  return {
    isNotFound,
    loadError: !isNotFound && isLoadFailure && !(isOnlyHere && hasNoMessages),
    hasOlderError: hasOlderPageError,
  };
}

type ShownThread = {
  messageCount: number;
  isMessagesLoading: boolean;
  hasLocalFailedCreate: boolean;
  loadError: boolean;
  isNotFound: boolean;
};

/** The first message never reached the server, and this device has lost it too. */
export function deriveShowNotSent(thread: ShownThread): boolean {
  const { messageCount, isMessagesLoading, hasLocalFailedCreate, loadError, isNotFound } = thread;
  const isEmpty = messageCount === 0 && !isMessagesLoading;
  return isEmpty && hasLocalFailedCreate && !loadError && !isNotFound;
}

/** Reads a thread again while a tutor is at work: the end of that may have been missed. */
export function reconcileExpertTurnInCache(
  queryClient: QueryClient,
  conversationUuid: string | null | undefined,
): boolean {
  if (!conversationUuid) return false;
  const pages = readThread(queryClient, conversationUuid)?.pages ?? [];
  if (!isExpertTurnActive(flattenAndDedupeMessagePages(pages))) return false;
  const text =
    '[reconcileExpertTurn] 🔁 Expert turn still in-flight on re-attach — refetching to recover missed widget events';
  Logger.log(text, conversationUuid);
  void queryClient.invalidateQueries({ queryKey: messageKeys.list(conversationUuid) });
  return true;
}
