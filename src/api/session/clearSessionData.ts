import { CancelledError } from '@tanstack/react-query';
import { queryClient } from '@/api/queryClient';
import { bumpSessionEpoch } from '@/api/sessionEpoch';
import { removeStudentFiles } from '@/platform/files/studentFiles';
import { clearPageStorage } from '@/platform/webView/pageStorage';
import { Logger } from '@/utils/logger';
import { clearStudentStorage, removePersistedCache } from '@/utils/storage';
import { emptyRegistered, runSafely } from './sessionEnd';

/** A mutation between two tries would otherwise send its retry in the next student's name. */
function abandonMutations(): void {
  for (const mutation of queryClient.getMutationCache().getAll()) {
    if (mutation.state.status !== 'pending') continue;
    mutation.setOptions({
      ...mutation.options,
      mutationFn: () => Promise.reject(new CancelledError()),
    });
  }
}

/** Stops the reads under way. Never fails: the session ends whatever becomes of them. */
export async function cancelRunningReads(): Promise<void> {
  try {
    await queryClient.cancelQueries();
  } catch (error) {
    Logger.error('Cancelling the queries of an ended session failed:', error);
  }
}

/** Removes what is kept of the student's after the session has ended in another window. */
export const removeLeftovers = () => runSafely([removePersistedCache, clearStudentStorage]);

/**
 * Empties every cache and store that holds the student's data. The stores come before the device:
 * an emptied store writes its first state once more.
 */
export function clearSessionData(): void {
  runSafely([
    abandonMutations,
    () => queryClient.clear(),
    removePersistedCache,
    emptyRegistered,
    clearStudentStorage,
    removeStudentFiles,
    clearPageStorage,
    bumpSessionEpoch,
  ]);
}
