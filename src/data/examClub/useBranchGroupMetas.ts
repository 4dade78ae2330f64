import { type UseQueryResult, useQueries } from '@tanstack/react-query';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';

import { fetchBranchGroupMetas } from './hubService';
import { mockTestKeys } from './keys';
import { combineHubQueries } from './queryFlags';
import type { ExamBranch, MockTestMeta } from './types';
import { HUB_QUERY } from './useHubLists';

/** Stays the same function, so that the result only changes with the queries. */
const combineBranchMetas = (queries: UseQueryResult<MockTestMeta[]>[]) => ({
  /** In the order of the branches; nothing for one that has not answered. */
  data: queries.map((query) => query.data),
  status: combineHubQueries(queries),
  isRefetching: queries.some((query) => query.isRefetching),
});

/** The mock tests of each branch of a digital group, all asked for at once. */
export function useBranchGroupMetas(
  examGroupId: number,
  branches: readonly ExamBranch[],
  { enabled = true } = {},
) {
  const isSignedIn = useIsSignedIn();
  return useQueries({
    queries: branches.map(({ id }) => ({
      ...HUB_QUERY,
      queryKey: mockTestKeys.hub.branchMetas(examGroupId, id),
      queryFn: () => fetchBranchGroupMetas(examGroupId, id),
      enabled: enabled && isSignedIn,
    })),
    combine: combineBranchMetas,
  });
}
