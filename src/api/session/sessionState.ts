import { useAuthStore } from './authStore';

/** Before the stored session has been read a student is neither signed in nor signed out. */
export function isSignedIn(): boolean {
  const { isHydrated, isAuthenticated } = useAuthStore.getState();
  return isHydrated && isAuthenticated;
}

export function isSignedOut(): boolean {
  const { isHydrated, isAuthenticated } = useAuthStore.getState();
  return isHydrated && !isAuthenticated;
}

/** Calls back whenever a signed-in student has signed out. Returns the end of the subscription. */
export const onSignOut = (listener: () => void): (() => void) =>
  useAuthStore.subscribe((session, previous) => {
    if (previous.isAuthenticated && !session.isAuthenticated) listener();
  });

/** As `onSignOut`, and also when somebody gives up signing up. */
export const onStudentGone = (listener: (wasSignedIn: boolean) => void): (() => void) =>
  useAuthStore.subscribe((session, previous) => {
    if (session.isAuthenticated) return;
    const isSignUpAbandoned = previous.refreshToken && !session.refreshToken;
    if (previous.isAuthenticated || isSignUpAbandoned) listener(previous.isAuthenticated);
  });
