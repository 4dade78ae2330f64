import { useInfiniteQuery, useQueryClient } from '@tanstack/react-query';
import { RETRY_CONFIG_404_AWARE } from '@/api/config';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import { useMountEffect } from '@/utils/react/useMountEffect';
import {
  COACHING_MESSAGES_PAGE_SIZE,
  type CoachMessageCursor,
  coachingMessageKeys,
} from '../coachMessages';
import { keepNewerMessages } from './coachThread';
import { readMessagePage, reconcileCoachThreadHead } from './threadNews';
import { useArrivedSends } from './useArrivedSends';

const isUnread = ({ state }: { state: { data: unknown } }) => state.data === undefined;

/** The student's thread with the coach; its next page is the next older one. */
export function useStudentCoachMessages() {
  const queryClient = useQueryClient();
  const isSignedIn = useIsSignedIn();
  // The socket may have been down, or never get through.
  useMountEffect(() => void reconcileCoachThreadHead(queryClient));
  const thread = useInfiniteQuery({
    ...RETRY_CONFIG_404_AWARE,
    queryKey: coachingMessageKeys.messages(),
    queryFn: ({ pageParam }) => readMessagePage(pageParam, COACHING_MESSAGES_PAGE_SIZE),
    initialPageParam: null as CoachMessageCursor,
    getNextPageParam: (page) => page.next_cursor,
    enabled: isSignedIn,
    structuralSharing: keepNewerMessages,
    // It would read every page that has been scrolled to. What is new comes with the newest page;
    // see `reconcileCoachThreadHead`.
    refetchOnWindowFocus: isUnread,
    refetchOnReconnect: isUnread,
  });
  useArrivedSends(thread.data?.pages);
  return thread;
}
