import { type QueryKey, useQueryClient } from '@tanstack/react-query';
import { isUndecided } from '@/api/ApiError';
import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { calendarKeys, fetchCalendarWeek } from '../../calendar/calendarService';
import { taskKeys } from '../../tasks/counselingTasks';
import { type BookingRefusalReason, bookingRefusalReason } from '../bookingRefusal';
import { COUNSELING_QUERY_KEY_ROOT, coachingKeys } from '../coachingKeys';
import { bookCounselingSession, parseCounselingPk } from '../counselingService';

type Booking = { relationUuid: string; startDate: string };

/** What a refusal shows to be out of date. */
function outdatedBy(reason: BookingRefusalReason, relationUuid: string): QueryKey | undefined {
  if (reason === 'generic' || reason === 'counselorLocked') return undefined;
  return reason === 'onboardingIncomplete' ? coachingKeys.all : coachingKeys.slotsAll(relationUuid);
}

async function hasSessionAt(start: string): Promise<boolean> {
  const { events } = await fetchCalendarWeek(start.slice(0, 10));
  return events.some(
    (event) =>
      parseCounselingPk(event.id) !== null && Date.parse(event.start) === Date.parse(start),
  );
}

/** The student's own session may stand in the way: an earlier try was taken, its answer got lost. */
const mayBeOwn = (reason: BookingRefusalReason) =>
  reason === 'weekAlreadyBooked' || reason === 'slotTaken';

async function book({ relationUuid, startDate }: Booking): Promise<void> {
  try {
    await bookCounselingSession(relationUuid, startDate);
  } catch (error) {
    const isOpen = isUndecided(error) || mayBeOwn(bookingRefusalReason(error));
    if (!isOpen || !(await hasSessionAt(startDate).catch(() => false))) throw error;
  }
}

/** Books a time of the coach. */
export function useBookSession() {
  const queryClient = useQueryClient();
  const outdate = (queryKey: QueryKey) => void queryClient.invalidateQueries({ queryKey });
  return useInteractiveMutation({
    mutationKey: [COUNSELING_QUERY_KEY_ROOT, 'book-session'],
    mutationFn: book,
    retry: false,
    onSuccess: () => {
      for (const queryKey of [coachingKeys.all, calendarKeys.all, taskKeys.all]) outdate(queryKey);
    },
    onError: (error, { relationUuid }) => {
      const queryKey = outdatedBy(bookingRefusalReason(error), relationUuid);
      if (queryKey) outdate(queryKey);
    },
  });
}
