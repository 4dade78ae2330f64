import { useQuery } from '@tanstack/react-query';
import { useEffect } from 'react';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import { conversationKeys } from './conversationKeys';
import { fetchTopTags } from './conversationService';
import { useInboxFilterMenuStore } from './filterMenuStore';

const HOUR_MS = 3_600_000;

/** The tags that most of the student's conversations have: at first those of the last time. */
export function useTopTags() {
  const hasSession = useIsSignedIn();
  const { data, isPending } = useQuery({
    queryKey: conversationKeys.topTags(),
    queryFn: fetchTopTags,
    staleTime: HOUR_MS,
    enabled: hasSession,
  });
  const { tags: remembered, remember } = useInboxFilterMenuStore();
  useEffect(() => {
    if (data) remember({ tags: data });
  }, [data, remember]);
  return { tags: data ?? remembered, isLoading: isPending && remembered.length === 0 };
}
