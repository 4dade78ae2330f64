import type { QueryClient } from '@tanstack/react-query';
import { persistQueryClientSave } from '@tanstack/react-query-persist-client';
import { scheduleMessageCacheMaintenance } from '@/api/messageCache';
import { persistOptions } from '@/data/app/persistedCache';
import { Logger } from '@/utils/logger';
import { refreshRestoredUser } from './refreshRestoredUser';

const VYO_STUDENT_KEY = ['vyo-student'];

/** What follows once the stored cache is back, or has turned out to be unusable. */
export function continueAfterRestore(queryClient: QueryClient): void {
  const steps = [
    () => queryClient.removeQueries({ queryKey: VYO_STUDENT_KEY }),
    () => void refreshRestoredUser(queryClient),
    () => void queryClient.resumePausedMutations(),
    // The cache is not watched yet, and a message that goes out now must not be restored again.
    () => void persistQueryClientSave({ ...persistOptions, queryClient }),
    () => void scheduleMessageCacheMaintenance(),
  ];
  // A step that fails must not keep queued messages from going out.
  for (const step of steps) {
    try {
      step();
    } catch (error) {
      Logger.error('[launch] a step after the cache restore failed:', error);
    }
  }
}
