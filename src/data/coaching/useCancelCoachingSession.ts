import { queryClient } from '@/api/queryClient';
import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import { calendarKeys } from '../calendar/calendarService';
import { coachingKeys } from './coachingKeys';
import { cancelCounselingSession } from './counselingService';

/** Gives a session up; calendar and coaching are read again then. */
export const useCancelCoachingSession = () =>
  useInteractiveMutation({
    mutationKey: ['counseling', 'cancel-session'],
    mutationFn: cancelCounselingSession,
    retry: 0,
    onSuccess: () => {
      void queryClient.invalidateQueries({ queryKey: calendarKeys.all });
      void queryClient.invalidateQueries({ queryKey: coachingKeys.all });
    },
  });
