import { resolveQueryScreenState } from '@/components/ui/queryState';

type NotesFlags = {
  isPending: boolean;
  isError: boolean;
  count: number;
  isPaused?: boolean;
  isOnline?: boolean;
};

/** The face of a card of notes; being offline is an error with words of its own. */
export function resolveNotesCardBody({
  isPending,
  isError,
  count,
  isPaused = false,
  isOnline = true,
}: NotesFlags) {
  const state = resolveQueryScreenState({
    isPending,
    isPaused,
    isError: isError && !isPending,
    isOnline,
    hasData: count > 0 || !isPending,
    isEmpty: count === 0,
  });
  return state === 'offline'
    ? { state: 'error' as const, offline: true }
    : { state, offline: false };
}
