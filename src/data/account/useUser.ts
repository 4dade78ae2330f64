import { useQuery } from '@tanstack/react-query';
import { useAuthStore } from '@/api/session/authStore';
import { currentUserQuery } from './userService';

/** The signed-in user. */
export function useUser() {
  const isAuthenticated = useAuthStore((state) => state.isAuthenticated);
  return useQuery({ ...currentUserQuery, enabled: isAuthenticated });
}
