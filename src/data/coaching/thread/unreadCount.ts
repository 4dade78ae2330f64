import { type QueryClient, useMutation, useQueryClient } from '@tanstack/react-query';
import { watchSession } from '@/api/sessionEpoch';
import { coachingKeys } from '../coachingKeys';
import {
  type CoachConversationHeader,
  coachingMessageKeys,
  markStudentCoachConversationRead,
} from '../coachMessages';
import type { CounselingOverview } from '../counselingRecords';

export const patchHeaderUnread = (
  header: CoachConversationHeader,
  count: number,
): CoachConversationHeader => ({ ...header, unread_count: count });

export const patchOverviewUnread = (
  overview: CounselingOverview,
  count: number,
): CounselingOverview =>
  overview.coach
    ? { ...overview, coach: { ...overview.coach, unread_message_count: count } }
    : overview;

/** The thread and the hub both show how many messages of the coach are unread. */
export function patchUnreadCount(queryClient: QueryClient, count: number): void {
  queryClient.setQueryData<CoachConversationHeader>(
    coachingMessageKeys.conversation(),
    (header) => header && patchHeaderUnread(header, count),
  );
  queryClient.setQueryData<CounselingOverview>(
    coachingKeys.overview(),
    (overview) => overview && patchOverviewUnread(overview, count),
  );
}

/** Tells the server up to which message the student has read. */
export function useMarkStudentCoachConversationRead() {
  const queryClient = useQueryClient();
  return useMutation({
    mutationFn: markStudentCoachConversationRead,
    retry: 2,
    onMutate: watchSession,
    onSuccess: ({ unread_count }, _id, isSameSession) => {
      if (isSameSession()) patchUnreadCount(queryClient, unread_count);
    },
    onError: (_error, _id, isSameSession) => {
      if (!isSameSession?.()) return;
      void queryClient.invalidateQueries({ queryKey: coachingMessageKeys.conversation() });
      void queryClient.invalidateQueries({ queryKey: coachingKeys.overview() });
    },
  });
}
