import { useQuery } from '@tanstack/react-query';
import { useAuthStore } from '@/api/session/authStore';
import { studentProfileQuery } from './userService';

/** The main API's record of the signed-in student, for the few that need its fields. */
export function useStudentProfile() {
  const isAuthenticated = useAuthStore((state) => state.isAuthenticated);
  return useQuery({ ...studentProfileQuery, enabled: isAuthenticated });
}
