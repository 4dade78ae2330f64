import { authBreadcrumb } from '@/utils/logger';
import type { AccountState } from './accountState';
import { useAuthStore } from './authStore';

/** Closes the app to an account that may not use it. The auth gate holds it on its page. */
export function blockAccount(state: NonNullable<AccountState>, source: string): void {
  authBreadcrumb('auth.account_state', { state, source });
  useAuthStore.getState().setAccountState(state);
}
