import type { QueryClient } from '@tanstack/react-query';
import { currentUserQuery } from '@/data/account/userService';

/** A user stored by an earlier version lacks a field that the launch gates read. */
export function shouldRefreshRestoredUser(user: object | undefined): boolean {
  return user !== undefined && !('has_student_profile' in user);
}

export async function refreshRestoredUser(queryClient: QueryClient): Promise<void> {
  if (!shouldRefreshRestoredUser(queryClient.getQueryData(currentUserQuery.queryKey))) return;
  await queryClient.fetchQuery({ ...currentUserQuery, staleTime: 0 }).catch(() => {});
}
