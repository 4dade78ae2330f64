import { queryClient } from '@/api/queryClient';
import { useAuthStore } from '@/api/session/authStore';
import { blockAccount } from '@/api/session/blockAccount';
import { hasStudentProfile, type MeResponse, resolveAccountState } from './meResponse';
import { userKeys } from './userKeys';
import { mapMeResponseToUserInfo } from './userService';

/**
 * Decides at every way in what the account's record means for the session, whose tokens are stored
 * by then: a student is signed in, a newcomer still has to sign up.
 */
export function admitAccount(me: MeResponse, source: string): 'student' | 'blocked' | 'newcomer' {
  const accountState = resolveAccountState(me);
  if (accountState) {
    blockAccount(accountState, source);
    return 'blocked';
  }
  if (!hasStudentProfile(me)) return 'newcomer';
  queryClient.setQueryData(userKeys.current(), mapMeResponseToUserInfo(me));
  useAuthStore.getState().setAuthenticated();
  return 'student';
}
