import { type QueryClient, useQuery } from '@tanstack/react-query';
import { useAuthStore } from '@/api/session/authStore';
import { conversationKeys } from './conversationKeys';
import type { ConversationFolder } from './conversationRecord';
import { fetchFolders } from './conversationService';

const STALE_TIME_MS = 5 * 60_000;

const NO_FOLDERS: ConversationFolder[] = [];

/** The student's folders, and whether they are still to come or could not be read. */
export function useConversationFoldersState() {
  const hasSession = useAuthStore(({ token }) => Boolean(token));
  const { data, isLoading, isPaused, isError, refetch } = useQuery({
    queryKey: conversationKeys.folders(),
    queryFn: fetchFolders,
    staleTime: STALE_TIME_MS,
    enabled: hasSession,
    meta: { isKept: true },
  });
  return {
    folders: data ?? NO_FOLDERS,
    loading: isLoading,
    failed: !data && (isError || isPaused),
    refetch,
  };
}

export const useConversationFolders = (): ConversationFolder[] =>
  useConversationFoldersState().folders;

/** Has the folders read again, where they are shown now, else when they are shown next. */
export function refreshConversationFolders(queryClient: QueryClient): void {
  void queryClient.invalidateQueries({ queryKey: conversationKeys.folders() });
}
