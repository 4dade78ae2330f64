import { useQuery } from '@tanstack/react-query';
import { RETRY_CONFIG_404_AWARE } from '@/api/config';
import { useAuthStore } from '@/api/session/authStore';
import {
  coachingMessageKeys,
  fetchStudentCoachConversation,
  isNoActiveCoachError,
} from '../coachMessages';

/** With whom the student writes, and how much of it is unread. */
export function useStudentCoachConversation() {
  const isSignedIn = useAuthStore((state) => Boolean(state.token));
  const { data, isError, fetchStatus, error } = useQuery({
    ...RETRY_CONFIG_404_AWARE,
    queryKey: coachingMessageKeys.conversation(),
    queryFn: fetchStudentCoachConversation,
    enabled: isSignedIn,
  });
  return { data, isError, fetchStatus, hasNoActiveCoach: isNoActiveCoachError(error) };
}
