import { useQuery } from '@tanstack/react-query';
import { RETRY_CONFIG } from '@/api/config';
import { kept } from '@/api/queryPersistence';
import { retryReads } from '@/api/retry';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import { useOnReturn } from '@/utils/react/useOnReturn';
import { coachingKeys } from '../coachingKeys';
import type { CounselingNote } from '../counselingRecords';
import { fetchStudentNotes, NOTES_CARD_PAGE_SIZE } from '../counselingService';

const NO_NOTES: CounselingNote[] = [];

const retry = () => void retryReads({ queryKey: coachingKeys.notesCard() });

/** The coach's latest notes, read again whenever the student comes back to them. */
export function useNotesCard(enabled: boolean) {
  const isSignedIn = useIsSignedIn();
  const { data, isPending, isError, fetchStatus } = useQuery({
    ...RETRY_CONFIG,
    queryKey: coachingKeys.notesCard(),
    queryFn: () => fetchStudentNotes(1, NOTES_CARD_PAGE_SIZE),
    enabled: isSignedIn && enabled,
    // What the last run has left lacks the notes since.
    refetchOnMount: true,
    ...kept,
  });

  useOnReturn(retry);

  return {
    notes: data?.results ?? NO_NOTES,
    totalCount: data?.count,
    isPending,
    isError,
    isPaused: fetchStatus === 'paused',
    retry,
  };
}
