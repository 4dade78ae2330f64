import { type InfiniteData, useQueryClient } from '@tanstack/react-query';
import { useNextPage } from '@/api/nextPage';
import { useRetry } from '@/api/retry';
import { mockTestKeys } from '@/data/examClub/keys';
import type { SchoolExam, SchoolExamPage } from '@/data/examClub/types';
import { useSchoolExamPages } from '@/data/examClub/useSchoolExamPages';
import { useNetworkState } from '@/utils/react/useNetworkState';
import { hubCardState } from '../hubState';

const queryKey = mockTestKeys.hub.schoolExamsPages();

/** An exam that has slipped onto the next page meanwhile stands only where it first came. */
function flattenSchoolExamPages(pages: readonly SchoolExamPage[]): SchoolExam[] {
  const exams = pages.flatMap(({ results }) => results);
  return [...new Map(exams.map((exam) => [exam.id, exam])).values()];
}

/** What the page of school exams shows, and how its list goes on. */
export function useSchoolExams() {
  const { isOnline } = useNetworkState();
  const queryClient = useQueryClient();
  const query = useSchoolExamPages();
  const { retry, isRetrying } = useRetry({ queryKey });
  const { readMore, isLoadingMore, isMorePaused } = useNextPage(queryKey, query);
  const exams = flattenSchoolExamPages(query.data?.pages ?? []);
  const hasMoreFailed = isMorePaused || (query.isError && !query.isFetching);

  return {
    state: hubCardState(query, isOnline, exams.length),
    exams,
    retry,
    isRetrying,
    isLoadingMore: isLoadingMore && !isMorePaused,
    hasMoreFailed,
    /** The list's end has come into sight. After a failure only the student asks again. */
    loadMore: () => {
      if (query.hasNextPage && !hasMoreFailed && !isRetrying) readMore();
    },
    /** Repeats what has failed: the next page, or reading the list again. */
    retryMore: () => {
      if (isMorePaused || query.isFetchNextPageError) readMore();
      else retry();
    },
    /** Begins again with the first page. */
    refresh: () => {
      queryClient.setQueryData<InfiniteData<SchoolExamPage, number>>(
        queryKey,
        (data) =>
          data && { pages: data.pages.slice(0, 1), pageParams: data.pageParams.slice(0, 1) },
      );
      retry();
    },
  };
}
