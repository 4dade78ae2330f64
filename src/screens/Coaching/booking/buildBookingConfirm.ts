import { bookingRefusalReason } from '@/data/coaching/bookingRefusal';
import type { BookingRefusal } from './bookingOutcome';

type BookingConfirm = {
  book: (start: string) => Promise<unknown>;
  onBooked: () => void;
  onRefused: (reason: BookingRefusal) => void;
  /** Outlives the function, which may be built anew while a booking is on its way. */
  inFlight?: { current: Promise<void> | undefined };
};

/** Books a time, once however often it is called. A failure that is no refusal is thrown. */
export function buildBookingConfirm({
  book,
  onBooked,
  onRefused,
  inFlight = { current: undefined },
}: BookingConfirm): (start: string) => Promise<void> {
  const refuse = (error: unknown) => {
    const reason = bookingRefusalReason(error);
    if (reason === 'generic') throw error;
    onRefused(reason);
  };
  return (start) => {
    inFlight.current ??= book(start)
      .then(onBooked, refuse)
      .finally(() => {
        inFlight.current = undefined;
      });
    return inFlight.current;
  };
}
