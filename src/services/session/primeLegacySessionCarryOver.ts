import { useAuthStore } from '@/api/session/authStore';
import { authBreadcrumb } from '@/utils/logger';
import { readLegacyToken } from './legacyCarryOver/legacyToken';
import {
  countAttempts,
  isCarryOverDone,
  MAX_ATTEMPTS,
  markCarryOverDone,
  retireLegacyToken,
} from './legacyCarryOver/marks';

/**
 * Decides before the first render whether the session of an earlier app is to be carried over. The
 * launch then waits for `useLegacySessionCarryOver` to do it.
 */
export function primeLegacySessionCarryOver(): void {
  if (isCarryOverDone()) return;
  if (countAttempts() >= MAX_ATTEMPTS) {
    authBreadcrumb('auth.legacy_carryover.exhausted_unsettled');
    retireLegacyToken();
    return;
  }
  const { status } = readLegacyToken();
  if (status === 'absent') markCarryOverDone();
  if (status !== 'found') return;
  const { token, isAuthenticated, setCarryingOverSession } = useAuthStore.getState();
  if (token || isAuthenticated) retireLegacyToken();
  else setCarryingOverSession(true);
}
