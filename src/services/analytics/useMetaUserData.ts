import { useEffect } from 'react';
import { queryClient } from '@/api/queryClient';
import { useAuthStore } from '@/api/session/authStore';
import { onStudentGone } from '@/api/session/sessionState';
import { studentProfileQuery } from '@/data/account/userService';
import { useStudentProfile } from '@/data/account/useStudentProfile';
import { useUser } from '@/data/account/useUser';
import type { MetaUserDetails } from '@/platform/marketingEvents';
import { sendHeldMetaSignUp } from '@/services/marketing/heldMetaSignUp';
import {
  buildMetaUserDetails,
  clearMetaUserData,
  metaUserDetailsKey,
  syncMetaUserData,
} from '@/services/marketing/metaUserData';
import { onTrackingAnswer } from '@/services/marketing/trackingAnswers';
import { subscribeForegroundEdge } from '@/utils/appLifecycle';
import { useKeyedEffect } from '@/utils/react/useKeyedEffect';
import { useMountEffect } from '@/utils/react/useMountEffect';
import { endTogether } from '@/utils/signal';

interface MetaUser {
  details: MetaUserDetails;
  /** Nothing more will become known about the student for now. */
  isComplete: boolean;
}

const keyOf = ({ details, isComplete }: MetaUser) => `${isComplete}:${metaUserDetailsKey(details)}`;

function followMetaUser({ details, isComplete }: MetaUser): () => void {
  const sync = () => syncMetaUserData(details);
  sync().then((isSynced) => {
    const { isAuthenticated } = useAuthStore.getState();
    if (isSynced && isComplete && isAuthenticated) sendHeldMetaSignUp(details.userId);
  });
  return endTogether(subscribeForegroundEdge(sync), onTrackingAnswer(sync));
}

let hasReadFresh = false;

/**
 * The record kept from the last run may be old; the answer lands in the cache. The current user is
 * read anew by the launch.
 */
function readFreshOnce(): void {
  if (hasReadFresh) return;
  hasReadFresh = true;
  void queryClient.prefetchQuery({ ...studentProfileQuery, staleTime: 0 });
}

/** Meta knows who the signed-in student is, so that it can match their events. */
export function useMetaUserData(): void {
  const isAuthenticated = useAuthStore((session) => session.isAuthenticated);
  const emailTrusted = useAuthStore((session) => Boolean(session.refreshToken));
  const { data: student } = useStudentProfile();
  const { data: user, isError, isFetched } = useUser();

  const details = buildMetaUserDetails(student, user, { emailTrusted });
  const isComplete = Boolean(user) || isError || isFetched;
  useKeyedEffect(details && { details, isComplete }, keyOf, followMetaUser);

  useEffect(() => {
    if (isAuthenticated) readFreshOnce();
  }, [isAuthenticated]);

  useMountEffect(() => onStudentGone(clearMetaUserData));
}
