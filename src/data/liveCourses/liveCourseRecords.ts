import {
  fallback,
  type InferOutput,
  integer,
  minValue,
  pipe,
  regex,
  string,
  unknown,
} from 'valibot';
import {
  inner,
  listOf,
  numberOr,
  numberOrNull,
  requiredListOf,
  requiredNumber,
  requiredText,
  resultsOf,
  shape,
  textOr,
  textOrNull,
} from '@/utils/shape';

// Times are those of the student's country, with its offset: instants for whoever compares them with
// the clock, and digits for whoever shows them (`utils/countryClock`).

const key = pipe(requiredNumber(), integer(), minValue(1));
const day = pipe(string(), regex(/^\d{4}-\d\d-\d\d$/));

const named = inner(shape({ name: textOrNull }));

/** What lists say of a lesson. */
const listedLesson = shape({
  id: key,
  name: textOr(''),
  cover: textOrNull,
  /** Its kind, in words. */
  type: textOr(''),
  tutor: inner(shape({ full_name: textOr(''), picture: textOrNull })),
  start_time: textOr(''),
  end_time: textOr(''),
  /** "AVAILABLE", something else while the recording is prepared, or null. */
  recording_state: textOrNull,
  /** Of the recording, in seconds. */
  duration: numberOrNull,
});

const relatedLesson = shape({
  id: key,
  name: textOr(''),
  cover: textOrNull,
  duration: numberOrNull,
  tutor: inner(shape({ full_name: textOr('') })),
  type: textOrNull,
});

const feedback = shape({
  rating: requiredNumber(),
  comment: textOrNull,
  rated_at: textOrNull,
  session: numberOrNull,
});

export const liveCourseLesson = shape({
  ...listedLesson.entries,
  description: textOrNull,
  course: named,
  module: named,
  programs: listOf(shape({ title: textOr('') })),
  materials: listOf(shape({ id: requiredNumber(), name: textOr(''), file: textOr('') })),
  related_sessions: listOf(relatedLesson),
  /** Null until it can be watched. */
  recording: inner(shape({ video: requiredText(), thumbnail: textOrNull, duration: numberOrNull })),
  /** What the student said of it. */
  feedback: inner(feedback),
});

export const liveCourseHome = shape({
  upcoming: resultsOf(listedLesson),
  completed: resultsOf(listedLesson),
});

export const liveCourseSearchPage = shape({
  results: resultsOf(listedLesson),
  /** Empty on the last page; what it says otherwise is of no use. */
  next: fallback(unknown(), null),
  count: numberOr(0),
});

export const liveCourseWeek = shape({
  /** Its offset tells the country's clock. */
  start: textOr(''),
  current: requiredNumber(),
  prev: numberOrNull,
  next: numberOrNull,
  results: resultsOf(shape({ day, sessions: listOf(listedLesson) })),
});

export const liveProgram = shape({
  id: key,
  title: textOr(''),
  icon: textOrNull,
  start_date: day,
  end_date: day,
  number_of_weeks: numberOr(0),
  /** Hours of live lessons. */
  total_duration: numberOr(0),
  /** Paragraphs, with blank lines between them. */
  goal: textOr(''),
  focus: listOf(requiredText()),
});

export const livePrograms = requiredListOf(liveProgram);

export type ListedLesson = InferOutput<typeof listedLesson>;
export type RelatedLesson = InferOutput<typeof relatedLesson>;
export type LiveCourseLesson = InferOutput<typeof liveCourseLesson>;
export type LiveCourseHome = InferOutput<typeof liveCourseHome>;
export type LiveProgram = InferOutput<typeof liveProgram>;

/** When the answer arrived, by the phone's clock: lessons in lists are judged at that time. */
export type Fetched<Answer> = Answer & { fetchedAt: number };

export type LiveCourseSearchPage = InferOutput<typeof liveCourseSearchPage>;
export type LiveCourseWeek = InferOutput<typeof liveCourseWeek>;
