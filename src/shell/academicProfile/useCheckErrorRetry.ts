import { useRouter } from 'expo-router';
import { useEffect, useRef } from 'react';
import { retryReads } from '@/api/retry';
import { type ProfileLoadFailure, profileLoadFailure } from '@/data/account/profileLoadFailure';
import { userKeys } from '@/data/account/userKeys';
import { useUser } from '@/data/account/useUser';
import { useLeaveConfirmation } from '@/screens/Account/academicProfile/useLeaveConfirmation';
import { beginAcademicProfileConfirmation } from '@/services/academicProfile/confirmationGate';
import { FLOW_ROUTE } from '@/utils/education/confirmation';
import { useNetworkState } from '@/utils/react/useNetworkState';

/** Reads the student again, and goes on with what the record says as soon as it is there. */
export function useCheckErrorRetry() {
  const router = useRouter();
  const leave = useLeaveConfirmation();
  const { isOnline } = useNetworkState();
  const { data: user, error, isFetching, isPaused } = useUser();
  const hasGoneOn = useRef(false);

  const isDue = user?.academic_profile_confirmation_due === true;
  const isRead = user !== undefined;
  useEffect(() => {
    if (!isRead || hasGoneOn.current) return;
    hasGoneOn.current = true;
    if (!isDue) return leave();
    beginAcademicProfileConfirmation('check_error_retry');
    router.replace(FLOW_ROUTE);
  }, [isRead, isDue, leave, router]);

  const isWorking = isFetching || isRead;
  const failure: ProfileLoadFailure =
    isPaused || !isOnline ? 'offline' : error && profileLoadFailure(error);
  return {
    status: isWorking ? 'working' : 'error',
    failure,
    retry: () => {
      if (!isWorking) void retryReads({ queryKey: userKeys.current() });
    },
  } as const;
}
