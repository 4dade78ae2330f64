import { type QueryClient, useQueryClient } from '@tanstack/react-query';
import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { COUNSELING_QUERY_KEY_ROOT, coachingKeys } from './coachingKeys';
import type { CounselingOverview } from './counselingRecords';
import { rateCoachingSession } from './counselingService';
import { isAlreadyEvaluatedError, readAlreadyEvaluatedRating } from './ratedBefore';
import { applyRatingToOverview, applyRatingToPage, type SessionPages } from './sessions';

type SessionRating = {
  sessionId: number;
  rating: number;
  /** Null without a text. */
  comment: string | null;
};

type Outcome = { status: 'rated' | 'already-rated'; rating: number | null };

function showRating(queryClient: QueryClient, id: number, rating: number) {
  queryClient.setQueriesData<SessionPages>(
    { queryKey: coachingKeys.sessionHistoryAll },
    (history) =>
      history && {
        ...history,
        pages: history.pages.map((page) => applyRatingToPage(page, id, rating)),
      },
  );
  queryClient.setQueryData<CounselingOverview>(
    coachingKeys.overview(),
    (overview) => overview && applyRatingToOverview(overview, id, rating),
  );
  // Reads that began before the rating would take it away again: they begin anew.
  for (const queryKey of [coachingKeys.sessionHistoryAll, coachingKeys.overview()]) {
    void queryClient.invalidateQueries({ queryKey, fetchStatus: 'fetching' });
  }
}

async function rate({ sessionId, ...body }: SessionRating): Promise<Outcome> {
  try {
    const { rating = null } = await rateCoachingSession(sessionId, body);
    return { status: 'rated', rating };
  } catch (error) {
    if (!isAlreadyEvaluatedError(error)) throw error;
    return { status: 'already-rated', rating: readAlreadyEvaluatedRating(error) };
  }
}

/** Rates a session. Hub and history show the stars at once, whoever gave them. */
export function useRateSession() {
  const queryClient = useQueryClient();
  return useInteractiveMutation({
    mutationKey: [COUNSELING_QUERY_KEY_ROOT, 'rate-session'],
    mutationFn: rate,
    retry: 0,
    onSuccess: ({ rating }, { sessionId }) => {
      if (rating !== null) showRating(queryClient, sessionId, rating);
      // Not awaited: the rating is given, however long the reads take.
      else void queryClient.invalidateQueries({ queryKey: coachingKeys.all });
    },
  });
}
