import { useQuery } from '@tanstack/react-query';
import { studentProfileQuery } from '@/api/services/userService';
import { useAuthStore } from '@/api/session/authStore';

/** The main API's record of the signed-in student, for the few that need its fields. */
export function useStudentProfile() {
  const isAuthenticated = useAuthStore((state) => state.isAuthenticated);
  return useQuery({ ...studentProfileQuery, enabled: isAuthenticated });
}
