import {
  array,
  fallback,
  type GenericSchema,
  type InferOutput,
  literal,
  nullable,
  picklist,
  pipe,
  regex,
  string,
  transform,
  union,
  unknown,
} from 'valibot';
import {
  anyRecord,
  flagOr,
  inner,
  listOf,
  numberOr,
  numberOrNull,
  numeric,
  requiredNumber,
  requiredText,
  resultsOf,
  shape,
  text,
  textOr,
  textOrNull,
} from '@/utils/shape';
import { calendarEvent } from '../calendar/calendarService';

// Dates and times are texts by the clock of the coaching's country; see `utils/coachingDates`.

export const RECORDING_PERMISSION_GRANTED = 1;
export const RECORDING_PERMISSION_DENIED = 2;

export type RecordingPermission =
  typeof RECORDING_PERMISSION_GRANTED | typeof RECORDING_PERMISSION_DENIED;

const person = shape({
  first_name: textOr(''),
  last_name: textOr(''),
  picture: textOrNull,
});

/** What has no day and time makes no sense to the student. */
const dateTime = pipe(string(), regex(/^\d{4}-\d\d-\d\dT\d\d:\d\d/));
const date = pipe(string(), regex(/^\d{4}-\d\d-\d\d/));

const coach = shape({
  ...person.entries,
  id: requiredNumber(),
  /** "pdr" and "psychologist" have a name in the app. */
  major: textOrNull,
  unread_message_count: numberOr(0),
  /** Names the student together with this coach: their times and bookings. */
  relation_uuid: textOr(''),
  about_me: textOrNull,
  university: inner(shape({ id: requiredNumber(), name: textOr('') })),
});

/** Whatever has a text and is no list is a paragraph: nothing of a summary gets lost. */
const summaryBlock = union([
  shape({ type: literal('list'), items: listOf(requiredText()) }),
  pipe(
    shape({ text: requiredText() }),
    transform(({ text: words }) => ({ type: 'paragraph' as const, text: words })),
  ),
]);

export const coachingSession = shape({
  id: requiredNumber(),
  start: dateTime,
  end: dateTime,
  coach: inner(person),
  /** Markdown, or blocks; null while there is none. */
  summary: fallback(
    nullable(union([string(), pipe(array(unknown()), listOf(summaryBlock))])),
    null,
  ),
  rating: numberOrNull,
  evaluable: flagOr(false),
  duration_seconds: numberOrNull,
  homework: inner(shape({ rate: numberOrNull })),
});

export const counselingResource = shape({
  id: requiredNumber(),
  name: textOr(''),
  publisher_name: textOrNull,
  publisher_logo: textOrNull,
  lesson: textOrNull,
  units: listOf(shape({ id: requiredNumber(), name: textOr(''), done: flagOr(false) })),
  /** In the catalogue: the student has it already. */
  is_added: flagOr(false),
});

export const counselingNote = shape({
  id: requiredNumber(),
  title: textOr(''),
  /** Markdown or HTML. */
  body: textOr(''),
  modified_at: textOr(''),
  author: inner(person),
});

const named = inner(shape({ name: textOr('') }));

const upcomingTask = shape({
  id: requiredNumber(),
  /** A task without a day is still to be done. */
  task_date: textOr(''),
  subject: named,
  unit: named,
  course: named,
  resource: inner(
    shape({
      details: inner(shape({ textbook_name: text, channel_name: text, exam_name: text })),
    }),
  ),
});

export const counselingOverview = shape({
  onboarding_completed: flagOr(false),
  coach: inner(coach),
  upcoming: inner(shape({ events: resultsOf(calendarEvent) })),
  tasks: inner(shape({ items: resultsOf(upcomingTask), total_open: numberOrNull })),
  last_session: inner(coachingSession),
  resources: inner(shape({ items: resultsOf(counselingResource), total_count: numberOr(0) })),
  season: inner(
    shape({
      start: textOr(''),
      end: textOr(''),
      total_weeks: numberOr(0),
      elapsed_weeks: numberOr(0),
      remaining_weeks: numberOr(0),
    }),
  ),
  attendance: inner(
    shape({
      rate: numberOr(0),
      elapsed_weeks: numberOr(0),
      attended_weeks: numberOr(0),
      segments: listOf(
        shape({
          week: requiredNumber(),
          status: fallback(picklist(['attended', 'cancelled', 'missed', 'unused']), 'unused'),
        }),
      ),
    }),
  ),
  homework: inner(
    shape({
      /** Null while there is none yet. */
      rate: numberOrNull,
      assigned: numberOr(0),
      completed: numberOr(0),
      segments: listOf(
        shape({
          week: requiredNumber(),
          status: fallback(picklist(['high', 'medium', 'low', 'unused']), 'unused'),
        }),
      ),
    }),
  ),
  /** Blocks that are not to be had this time. */
  unavailable: listOf(requiredText()),
});

const weekKey = textOrNull;

export const counselorSlotsWeek = shape({
  /** Null at the ends of what can be booked. */
  prev_week: weekKey,
  next_week: weekKey,
  selected_week: weekKey,
  current_week: weekKey,
  week_start_date: date,
  week_end_date: date,
  academic_year_last_date: textOrNull,
  dates: resultsOf(shape({ date, times: listOf(dateTime) })),
  /** The session that is booked in this week already. */
  session: fallback(nullable(anyRecord), null),
});

export const onboardingChecklist = shape({
  onboarding_completed: flagOr(false),
  coach: inner(coach),
  tasks: listOf(shape({ key: requiredText(), is_completed: flagOr(false) })),
  completed_task_count: numberOr(0),
  google_account: inner(shape({ user_email: requiredText() })),
  recording_permission: inner(shape({ value: numeric })),
});

export const pageOf = <Schema extends GenericSchema>(record: Schema) =>
  shape({
    count: numeric,
    /** Null on the last page; what it says otherwise is of no use. */
    next: fallback(unknown(), null),
    results: resultsOf(record),
  });

export type CounselingPerson = InferOutput<typeof person>;
export type CounselingCoach = InferOutput<typeof coach>;
export type CoachingSession = InferOutput<typeof coachingSession>;
export type SessionSummary = NonNullable<CoachingSession['summary']>;
export type CounselingResource = InferOutput<typeof counselingResource>;
export type CounselingNote = InferOutput<typeof counselingNote>;
export type CounselingOverview = InferOutput<typeof counselingOverview>;
export type CounselorSlotsWeek = InferOutput<typeof counselorSlotsWeek>;
export type OnboardingChecklist = InferOutput<typeof onboardingChecklist>;
export type CounselingPage<Item> = { count?: number; next: unknown; results: Item[] };
