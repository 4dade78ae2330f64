import { onlineManager } from '@tanstack/react-query';
import { is404, isUndecided } from '@/api/ApiError';
import { queryClient } from '@/api/queryClient';
import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { calendarKeys, fetchCalendarWeek } from '../calendar/calendarService';
import { coachingKeys } from './coachingKeys';
import { cancelCounselingSession, parseCounselingPk } from './counselingService';

type Cancellation = {
  sessionId: number;
  /** When the session begins. */
  start: string;
};

/**
 * Fails when the session is still booked. Without an answer, or when there was nothing to cancel any
 * more, the calendar tells; "unknown" when that can't be read either.
 */
async function cancel({ sessionId, start }: Cancellation): Promise<'cancelled' | 'unknown'> {
  const wasOnline = onlineManager.isOnline();
  try {
    await cancelCounselingSession(sessionId);
  } catch (error) {
    const mayBeGone = isUndecided(error) ? wasOnline : is404(error);
    if (!mayBeGone) throw error;
    const week = await fetchCalendarWeek(start.slice(0, 10)).catch(() => null);
    if (!week) return 'unknown';
    if (week.events.some(({ id }) => parseCounselingPk(id) === sessionId)) throw error;
  }
  return 'cancelled';
}

/** Gives a session up; calendar and coaching are read again then. */
export const useCancelCoachingSession = () =>
  useInteractiveMutation({
    mutationKey: ['counseling', 'cancel-session'],
    mutationFn: cancel,
    retry: 0,
    onSuccess: () => {
      void queryClient.invalidateQueries({ queryKey: calendarKeys.all });
      void queryClient.invalidateQueries({ queryKey: coachingKeys.all });
    },
  });
