import { type QueryKey, useQuery } from '@tanstack/react-query';
import { RETRY_CONFIG_404_AWARE } from '@/api/config';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import {
  fetchClubProfile,
  fetchExamGroupMetas,
  fetchExamGroups,
  fetchMockTestSets,
  fetchRecentlyCompleted,
  fetchSetMetas,
  RECENTLY_COMPLETED_LIMIT,
} from './hubService';
import { mockTestKeys } from './keys';

type Enabled = { enabled?: boolean };

/** How every list of the exam club is read: what is old is read again whenever a screen opens. */
export const HUB_QUERY = { ...RETRY_CONFIG_404_AWARE, refetchOnMount: true } as const;

function useHubQuery<Data>(
  queryKey: QueryKey,
  queryFn: () => Promise<Data>,
  { enabled = true }: Enabled = {},
) {
  const isSignedIn = useIsSignedIn();
  return useQuery({ ...HUB_QUERY, queryKey, queryFn, enabled: enabled && isSignedIn });
}

const { hub } = mockTestKeys;

export const useMockTestClubProfile = () => useHubQuery(hub.profile(), fetchClubProfile);

export const useMockTestSets = (options?: Enabled) =>
  useHubQuery(hub.sets(), fetchMockTestSets, options);

export const useSetMetas = (setId: number, options?: Enabled) =>
  useHubQuery(hub.setMetas(setId), () => fetchSetMetas(setId), options);

export const useExamGroups = (options?: Enabled) =>
  useHubQuery(hub.examGroups(), fetchExamGroups, options);

export const useExamGroupMetas = (examGroupId: number, options?: Enabled) =>
  useHubQuery(hub.examMetas(examGroupId), () => fetchExamGroupMetas(examGroupId), options);

export const useRecentlyCompleted = (limit = RECENTLY_COMPLETED_LIMIT) =>
  useHubQuery(hub.completed(limit), () => fetchRecentlyCompleted(limit));
