import { queryClient } from '@/api/queryClient';
import { currentUserQuery } from '@/data/account/userService';
import { useUser } from '@/data/account/useUser';

/** The student whose drafts and submissions these are; nothing before the account is known. */
export function currentStudentId(): number | undefined {
  return queryClient.getQueryData(currentUserQuery.queryKey)?.id;
}

export function useStudentId(): number | undefined {
  return useUser().data?.id;
}
