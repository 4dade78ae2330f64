import { useQuery } from '@tanstack/react-query';
import { RETRY_CONFIG_404_AWARE } from '@/api/config';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import {
  coachingMessageKeys,
  fetchStudentCoachConversation,
  isNoActiveCoachError,
} from '../coachMessages';

/** With whom the student writes, and how much of it is unread. */
export function useStudentCoachConversation() {
  const isSignedIn = useIsSignedIn();
  const { data, isError, fetchStatus, error } = useQuery({
    ...RETRY_CONFIG_404_AWARE,
    queryKey: coachingMessageKeys.conversation(),
    queryFn: fetchStudentCoachConversation,
    enabled: isSignedIn,
  });
  return { data, isError, fetchStatus, hasNoActiveCoach: isNoActiveCoachError(error) };
}
