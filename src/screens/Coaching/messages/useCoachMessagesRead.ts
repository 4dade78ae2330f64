import { useEffect, useRef } from 'react';
import type { CoachMessagePage } from '@/data/coaching/coachMessages';
import { useMarkStudentCoachConversationRead } from '@/data/coaching/thread/unreadCount';
import { newestMessageId } from './timelineMessages';

/** Marks the open thread as read: when it opens, and whenever a newer message is there. */
export function useCoachMessagesRead(pages: readonly CoachMessagePage[]): void {
  const { mutateAsync } = useMarkStudentCoachConversationRead();
  const confirmed = useRef(-1);
  const inFlight = useRef<number>(undefined);
  const newest = newestMessageId(pages);

  useEffect(() => {
    if (newest === null || newest <= confirmed.current || newest === inFlight.current) return;
    inFlight.current = newest;
    mutateAsync(newest)
      .then(() => {
        confirmed.current = Math.max(confirmed.current, newest);
      })
      // Both counts are then read again.
      .catch(() => {})
      .finally(() => {
        if (inFlight.current === newest) inFlight.current = undefined;
      });
  }, [newest, mutateAsync]);
}
