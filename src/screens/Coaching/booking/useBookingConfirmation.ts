import { useNavigation } from 'expo-router';
import { StackActions } from 'expo-router/react-navigation';
import { useRef, useState } from 'react';
import { watchSession } from '@/api/sessionEpoch';
import { useLeaveFlow } from '@/components/navigation/useLeaveFlow';
import { acknowledgeAlert } from '@/components/status';
import { useBookSession } from '@/data/coaching/booking/useBookSession';
import { useTranslation } from '@/localization';
import { useLockedExit } from '../useLockedExit';
import { type BookingOutcome, destinationOf, outcomeCopy, outcomeLeaves } from './bookingOutcome';
import { buildBookingConfirm } from './buildBookingConfirm';

type Booking = {
  relationUuid: string;
  start: string;
  /** Day and time as the student reads them. */
  words: { day: string; time: string };
};

/** Books the session, says what became of it, and leads on from there. */
export function useBookingConfirmation({ relationUuid, start, words }: Booking) {
  const { t } = useTranslation();
  const { mutateAsync } = useBookSession();
  const [isSubmitting, setIsSubmitting] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);
  const [outcome, setOutcome] = useState<BookingOutcome | null>(null);
  const inFlight = useRef<Promise<void>>(undefined);

  const { leave } = useLockedExit(isSubmitting || outcomeLeaves(outcome), {
    owner: 'useBookingOutcomeNavigation',
  });
  const navigation = useNavigation();
  const closeBooking = useLeaveFlow();

  /** A student who has gone back in the browser meanwhile is told as well, but led nowhere. */
  const follow = (reached: BookingOutcome) => {
    const { titleKey, descriptionKey } = outcomeCopy(reached);
    const alert = (options?: Parameters<typeof acknowledgeAlert>[2]) =>
      acknowledgeAlert(t(titleKey), t(descriptionKey, words), options);

    const destination = destinationOf(reached);
    if (destination === 'stay') {
      alert({ label: t('v3.common.retry'), onAcknowledge: () => setOutcome(null) });
    } else if (destination === 'picker') {
      alert();
      leave('dismissTo', () =>
        navigation.dispatch(StackActions.popTo('index', { refusedStart: start })),
      );
    } else {
      let isAcknowledged = false;
      alert({
        onAcknowledge: () => {
          if (isAcknowledged) return;
          isAcknowledged = true;
          leave('goBack/dismissAll', closeBooking);
        },
      });
    }
  };

  const settle = (reached: BookingOutcome) => {
    setOutcome(reached);
    follow(reached);
  };

  const fail = () => {
    setHasFailed(true);
    if (navigation.isFocused()) return;
    acknowledgeAlert(t('v3.common.error'), t('v3.coaching.booking.error.createFailed'));
  };

  const confirm = async () => {
    const isSameSession = watchSession();
    const book = buildBookingConfirm({
      book: (startDate) => mutateAsync({ relationUuid, startDate }),
      onBooked: () => isSameSession() && settle('booked'),
      onRefused: (reason) => isSameSession() && settle(reason),
      inFlight,
    });
    setIsSubmitting(true);
    setHasFailed(false);
    await book(start).catch(() => isSameSession() && fail());
    setIsSubmitting(false);
  };

  return { confirm, isSubmitting, hasFailed, canSubmit: !isSubmitting && outcome === null };
}
