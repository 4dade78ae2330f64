import type { QueryClient } from '@tanstack/react-query';
import { fetchUser, userKeys } from '@/api/services/userService';

/** A user stored by an earlier version lacks a field that the launch gates read. */
export function shouldRefreshRestoredUser(user: object | undefined): boolean {
  return user !== undefined && !('has_student_profile' in user);
}

export async function refreshRestoredUser(queryClient: QueryClient): Promise<void> {
  const queryKey = userKeys.current();
  if (!shouldRefreshRestoredUser(queryClient.getQueryData<object>(queryKey))) return;
  await queryClient.fetchQuery({ queryKey, queryFn: fetchUser, staleTime: 0 }).catch(() => {});
}
