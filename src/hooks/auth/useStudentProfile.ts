import { useQuery } from '@tanstack/react-query';
import { QUERY_CONFIG, RETRY_CONFIG } from '@/api/config';
import { fetchStudentProfile, userKeys } from '@/api/services/userService';
import { useAuthStore } from '@/api/session/authStore';

/** The main API's record of the signed-in student, for the few that need its fields. */
export function useStudentProfile() {
  const isAuthenticated = useAuthStore((state) => state.isAuthenticated);
  return useQuery({
    ...QUERY_CONFIG.USER,
    ...RETRY_CONFIG,
    queryKey: userKeys.studentProfile(),
    queryFn: fetchStudentProfile,
    enabled: isAuthenticated,
  });
}
