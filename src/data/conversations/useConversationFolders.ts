import { type QueryClient, useQuery } from '@tanstack/react-query';
import { kept } from '@/api/queryPersistence';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import { conversationKeys } from './conversationKeys';
import type { ConversationFolder } from './conversationRecord';
import { fetchFolders } from './conversationService';

const STALE_TIME_MS = 5 * 60_000;

const NO_FOLDERS: ConversationFolder[] = [];

/** The student's folders, and whether they could not be read. */
export function useConversationFoldersState() {
  const hasSession = useIsSignedIn();
  const { data, isPaused, isError } = useQuery({
    queryKey: conversationKeys.folders(),
    queryFn: fetchFolders,
    staleTime: STALE_TIME_MS,
    enabled: hasSession,
    ...kept,
  });
  return { folders: data ?? NO_FOLDERS, failed: !data && (isError || isPaused) };
}

export const useConversationFolders = (): ConversationFolder[] =>
  useConversationFoldersState().folders;

/** Has the folders read again, where they are shown now, else when they are shown next. */
export function refreshConversationFolders(queryClient: QueryClient): void {
  void queryClient.invalidateQueries({ queryKey: conversationKeys.folders() });
}
