import { useAuthStore } from '@/api/session/authStore';

/** Before the stored session has been read a student is neither signed in nor signed out. */
export function isSignedIn(): boolean {
  const { isHydrated, isAuthenticated } = useAuthStore.getState();
  return isHydrated && isAuthenticated;
}

export function isSignedOut(): boolean {
  const { isHydrated, isAuthenticated } = useAuthStore.getState();
  return isHydrated && !isAuthenticated;
}
