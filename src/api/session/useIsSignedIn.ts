import { useAuthStore } from './authStore';

/** There is a session with which the servers can be asked, while somebody signs up too. */
export const useIsSignedIn = (): boolean => useAuthStore((state) => Boolean(state.token));
