import { asObject, type JsonObject, parseObject } from '@/utils/jsonObject';

/** Every failed call to the app's HTTP APIs reaches its caller as this error. */
export class ApiError extends Error {
  constructor(
    /** HTTP status; 408 when the call ran out of time, whatever became of it on the server. */
    readonly status: number,
    message: string,
    /** The response body as the thrower had it: raw text or a parsed value. */
    readonly data?: unknown,
    readonly retryAfterSeconds?: number,
    readonly localizationKey?: string,
  ) {
    super(message);
    this.name = 'ApiError';
  }
}

/** The session can no longer be renewed: no refresh token, or the server refused it. */
export class RefreshRejectedError extends ApiError {
  constructor(status: number, message: string, data?: unknown) {
    super(status, message, data);
    this.name = 'RefreshRejectedError';
  }
}

function isFilledText(value: unknown): value is string {
  return typeof value === 'string' && value !== '';
}

export function parseErrorBody({ data }: ApiError): JsonObject | null {
  return typeof data === 'string' ? parseObject(data) : asObject(data);
}

export function apiErrorKey(error: unknown): string | null {
  if (!(error instanceof ApiError)) return null;
  const key = parseErrorBody(error)?.error_key;
  return isFilledText(key) ? key : null;
}

function hasStatus(error: unknown, status: number): error is ApiError {
  return error instanceof ApiError && error.status === status;
}

/** No connection, or no answer in time. */
export function isNetworkError(error: unknown): boolean {
  if (error instanceof ApiError) return error.status === 408;
  if (error instanceof TypeError) return error.message === 'Network request failed';
  return error instanceof Error && error.message.startsWith('fetch failed: ');
}

/** The request may have taken effect on the server: leave its outcome open. */
export const isUnknownOutcome = (error: unknown) => hasStatus(error, 408);
export const is404 = (error: unknown) => hasStatus(error, 404);
export const is400 = (error: unknown) => hasStatus(error, 400);

export function isDisclaimerRequiredError(error: unknown): boolean {
  return hasStatus(error, 403) && error.localizationKey === 'vyo_disclaimer_required';
}

export const AGENT_NOT_AVAILABLE_MESSAGE_KEYS: readonly string[] = [
  'chat.practice.errors.notAvailable',
  'chat.socratic.errors.notAvailable',
  'chat.socratic.errors.webOnly',
  'chat.socraticMode.errors.notAvailable',
  'chat.socraticMode.errors.webOnly',
];

export function isAgentNotAvailableError(error: unknown): boolean {
  return (
    hasStatus(error, 403) &&
    error.localizationKey !== undefined &&
    AGENT_NOT_AVAILABLE_MESSAGE_KEYS.includes(error.localizationKey)
  );
}

export function isAlreadyEvaluatedError(error: unknown): error is ApiError {
  return hasStatus(error, 409) && apiErrorKey(error) === 'already_evaluated';
}

/** The rating that the student gave earlier. */
export function readAlreadyEvaluatedRating(error: unknown): number | null {
  if (!isAlreadyEvaluatedError(error)) return null;
  const rating = asObject(parseErrorBody(error)?.data)?.rating;
  return typeof rating === 'number' ? rating : null;
}

export type AttemptFinished = {
  finishedAt: string;
  stats: {
    correct: number;
    incorrect: number;
    unanswered: number;
    success_rate: number;
  } | null;
};

export function isAttemptFinishedError(error: unknown): error is ApiError {
  return hasStatus(error, 409) && apiErrorKey(error) === 'attempt_finished';
}

function readAttemptStats(value: unknown): AttemptFinished['stats'] {
  const { correct, incorrect, unanswered, success_rate } = asObject(value) ?? {};
  return typeof correct === 'number' &&
    typeof incorrect === 'number' &&
    typeof unanswered === 'number' &&
    typeof success_rate === 'number'
    ? { correct, incorrect, unanswered, success_rate }
    : null;
}

export function attemptFinishedOf(error: unknown): AttemptFinished | null {
  if (!isAttemptFinishedError(error)) return null;
  const data = asObject(parseErrorBody(error)?.data);
  if (!isFilledText(data?.finished_at)) return null;
  return { finishedAt: data.finished_at, stats: readAttemptStats(data.stats) };
}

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

export const isSlotTakenError = (error: unknown) => bookingRefusalReason(error) === 'slotTaken';
