import { useAuthStore } from '@/api/session/authStore';
import { revokeInBackground } from '@/api/session/logout';
import { authBreadcrumb } from '@/utils/logger';

/** Has the server revoke the session's refresh token; nobody waits for the answer. */
export function endServerSession(): void {
  const { refreshToken } = useAuthStore.getState();
  if (!refreshToken) return;
  authBreadcrumb('auth.logout.sent');
  revokeInBackground(refreshToken);
}
