import { useAuthStore } from '@/api/session/authStore';

/** Calls back whenever a signed-in student has signed out. Returns the end of the subscription. */
export const onSignOut = (listener: () => void): (() => void) =>
  useAuthStore.subscribe((session, previous) => {
    if (previous.isAuthenticated && !session.isAuthenticated) listener();
  });
