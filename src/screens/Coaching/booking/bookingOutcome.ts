import type { BookingRefusalReason } from '@/data/coaching/bookingRefusal';

export type BookingRefusal = Exclude<BookingRefusalReason, 'generic'>;

export type BookingOutcome = 'booked' | BookingRefusal;

/** Where the student goes on; whoever only has to wait a moment stays. */
const DESTINATIONS = {
  booked: 'dismiss',
  slotTaken: 'picker',
  weekAlreadyBooked: 'picker',
  pastDay: 'picker',
  beyondTwoWeeks: 'picker',
  onboardingIncomplete: 'dismiss',
  counselorLocked: 'stay',
} as const satisfies Record<BookingOutcome, string>;

export const destinationOf = (outcome: BookingOutcome) => DESTINATIONS[outcome];

export const outcomeLeaves = (outcome: BookingOutcome | null): boolean =>
  outcome !== null && destinationOf(outcome) !== 'stay';

export const outcomeCopy = (outcome: BookingOutcome) =>
  outcome === 'booked'
    ? ({
        titleKey: 'v3.coaching.booking.success.title',
        descriptionKey: 'v3.coaching.booking.success.description',
      } as const)
    : ({
        titleKey: `v3.coaching.booking.error.${outcome}.title`,
        descriptionKey: `v3.coaching.booking.error.${outcome}.description`,
      } as const);
