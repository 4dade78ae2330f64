import type { InferOutput } from 'valibot';
import { apiGet } from '@/api/client';
import { API_BASE_URL } from '@/api/config';
import {
  flagOr,
  inner,
  listOf,
  numberOr,
  readAs,
  requiredListOf,
  requiredText,
  shape,
  text,
  textOr,
  textOrNull,
} from '@/utils/shape';

const person = inner(shape({ name: textOr(''), avatar: textOrNull }));

/** Which of them an event has depends on its type. */
const eventDetail = shape({
  /** Of a live lesson. */
  instructor: person,
  exam: text,
  course: text,
  type: text,
  program: text,
  materials: listOf(shape({ name: textOr(''), url: requiredText() })),
  /** Null until the recording can be watched; its length is in seconds. */
  recording: inner(shape({ duration: numberOr(0) })),
  /** Of a live lesson or a seminar. */
  description: text,
  /** Of a seminar. */
  host: person,
  /** Of a coaching session. */
  coach: person,
  /** Null until it is written. */
  summary: textOrNull,
});

/** An event as the server lists it. Its times are those of the student's country, with offset. */
export const calendarEvent = shape({
  id: requiredText(),
  /** One of `EventKind`, or what a newer server knows. */
  type: textOr(''),
  title: textOrNull,
  start: textOr(''),
  end: textOr(''),
  /** "upcoming" or "completed". */
  lifecycle_state: textOr(''),
  detail: inner(eventDetail),
  join: inner(shape({ url: text, provider: text, account: inner(shape({ email: textOr('') })) })),
  capabilities: inner(shape({ cancellable: flagOr(false) })),
});

const calendarWeek = shape({
  week: shape({ start: requiredText(), end: requiredText(), is_current: flagOr(false) }),
  events: requiredListOf(calendarEvent),
});

export type CalendarApiEvent = InferOutput<typeof calendarEvent>;
export type CalendarWeekResponse = InferOutput<typeof calendarWeek>;

const CALENDAR_QUERY_KEY_ROOT = 'calendar';

export const calendarKeys = {
  all: [CALENDAR_QUERY_KEY_ROOT] as const,
  week: (weekStart?: string | null) => [...calendarKeys.all, weekStart ?? 'current'] as const,
};

/** The week that holds the day; the present one without a day. */
export async function fetchCalendarWeek(weekStart?: string | null): Promise<CalendarWeekResponse> {
  const query = weekStart ? `?week_start=${encodeURIComponent(weekStart)}` : '';
  return readAs(calendarWeek, await apiGet(`${API_BASE_URL}/calendar/${query}`));
}
