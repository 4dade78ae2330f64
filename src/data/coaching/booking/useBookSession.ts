import { type QueryKey, useQueryClient } from '@tanstack/react-query';
import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { calendarKeys } from '../../calendar/calendarService';
import { taskKeys } from '../../tasks/counselingTasks';
import { type BookingRefusalReason, bookingRefusalReason } from '../bookingRefusal';
import { COUNSELING_QUERY_KEY_ROOT, coachingKeys } from '../coachingKeys';
import { bookCounselingSession } from '../counselingService';

type Booking = { relationUuid: string; startDate: string };

/** What a refusal shows to be out of date. */
function outdatedBy(reason: BookingRefusalReason, relationUuid: string): QueryKey | undefined {
  if (reason === 'generic' || reason === 'counselorLocked') return undefined;
  return reason === 'onboardingIncomplete' ? coachingKeys.all : coachingKeys.slotsAll(relationUuid);
}

/** Books a time of the coach. */
export function useBookSession() {
  const queryClient = useQueryClient();
  const outdate = (queryKey: QueryKey) => void queryClient.invalidateQueries({ queryKey });
  return useInteractiveMutation({
    mutationKey: [COUNSELING_QUERY_KEY_ROOT, 'book-session'],
    mutationFn: ({ relationUuid, startDate }: Booking) =>
      bookCounselingSession(relationUuid, startDate),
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
