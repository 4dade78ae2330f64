import { is400, isFilledText, parseErrorBody } from '@/api/ApiError';
import { asObject, type JsonObject } from '@/utils/jsonObject';

export type BookingRefusalReason =
  | 'generic'
  | 'slotTaken'
  | 'weekAlreadyBooked'
  | 'counselorLocked'
  | 'pastDay'
  | 'beyondTwoWeeks'
  | 'onboardingIncomplete';

const BOOKING_REFUSAL_BY_KEY = new Map<string, BookingRefusalReason>([
  ['slot_taken', 'slotTaken'],
  ['week_already_booked', 'weekAlreadyBooked'],
  ['counselor_locked', 'counselorLocked'],
  ['past_day', 'pastDay'],
  ['beyond_two_weeks', 'beyondTwoWeeks'],
  ['onboarding_incomplete', 'onboardingIncomplete'],
]);

/** Older booking servers name the refusal only by its English text. */
const BOOKING_REFUSAL_BY_TEXT = new Map<string, BookingRefusalReason>([
  ['Slot is not available', 'slotTaken'],
  [
    'Sorry, counselor is busy with another booking in progress. Please try later.',
    'counselorLocked',
  ],
  ['Cannot book a session for today or past days.', 'pastDay'],
  ['Cannot book sessions more than two weeks in advance.', 'beyondTwoWeeks'],
]);
const WEEK_ALREADY_BOOKED_TEXT = 'You already have a scheduled session for week ';

function bookingRefusalText(body: JsonObject): string | null {
  const startDate = asObject(body.data)?.start_date;
  if (Array.isArray(startDate) && typeof startDate[0] === 'string') return startDate[0];
  return typeof body.error_message === 'string' ? body.error_message : null;
}

export function bookingRefusalReason(error: unknown): BookingRefusalReason {
  const body = is400(error) ? parseErrorBody(error) : null;
  if (!body) return 'generic';
  if (isFilledText(body.error_key)) return BOOKING_REFUSAL_BY_KEY.get(body.error_key) ?? 'generic';

  const text = bookingRefusalText(body)?.trim() ?? '';
  if (text.startsWith(WEEK_ALREADY_BOOKED_TEXT)) return 'weekAlreadyBooked';
  return BOOKING_REFUSAL_BY_TEXT.get(text) ?? 'generic';
}
