import { toDeviceTime } from '@/api/serverClock';
import type { ListedLesson, LiveCourseLesson } from '@/data/liveCourses/liveCourseRecords';
import { plural, type Translate } from '@/localization';
import { twoDigits } from '@/utils/twoDigits';

/** This long before its start a lesson counts as starting soon. */
const STARTING_SOON_WINDOW_MS = 30 * 60_000;

export type LessonState =
  'upcoming' | 'startingSoon' | 'live' | 'recordingProcessing' | 'recordingAvailable';

export interface LessonClassification {
  state: LessonState;
  canJoin: boolean;
  startInstant: number | null;
  endInstant: number | null;
}

type Times = Pick<ListedLesson, 'start_time' | 'end_time'>;

/** When the device's clock, which may be wrong, gets to a time that the server has written. */
export function instantOf(time: string): number | null {
  const instant = toDeviceTime(Date.parse(time));
  return Number.isNaN(instant) ? null : instant;
}

function classify(
  { start_time, end_time }: Times,
  judge: (start: number | null, end: number | null) => LessonState,
): LessonClassification {
  const startInstant = instantOf(start_time);
  const endInstant = instantOf(end_time);
  const state = judge(startInstant, endInstant);
  const isOver = state === 'recordingProcessing' || state === 'recordingAvailable';
  return { state, canJoin: startInstant !== null && !isOver, startInstant, endInstant };
}

/** Of a lesson whose start is known and still to come. */
const stateBefore = (start: number, now: number): LessonState =>
  start - now <= STARTING_SOON_WINDOW_MS ? 'startingSoon' : 'upcoming';

/** What a lesson in a list is at a time. The server says there whether it has a recording. */
export function classifyLessonCard(
  lesson: Times & Pick<ListedLesson, 'recording_state'>,
  now: number,
): LessonClassification {
  return classify(lesson, (start, end) => {
    if (lesson.recording_state !== null) {
      return lesson.recording_state === 'AVAILABLE' ? 'recordingAvailable' : 'recordingProcessing';
    }
    if (start === null) return 'upcoming';
    if (start > now) return stateBefore(start, now);
    return end === null || now < end ? 'live' : 'recordingProcessing';
  });
}

/** What an open lesson is at a time. It has its recording with it as soon as there is one. */
export function classifyLessonDetail(
  lesson: Times & Pick<LiveCourseLesson, 'recording'>,
  now: number,
): LessonClassification {
  return classify(lesson, (start, end) => {
    if (lesson.recording) return 'recordingAvailable';
    if (end !== null && now >= end) return 'recordingProcessing';
    if (start === null) return 'upcoming';
    return start <= now ? 'live' : stateBefore(start, now);
  });
}

/** The time until a lesson starts, within its last hour. */
export interface StartCountdown {
  hours: number;
  minutes: number;
  seconds: number;
  hasStarted: boolean;
}

export const toStartCountdown = (secondsLeft: number): StartCountdown => {
  const left = Math.max(0, secondsLeft);
  return {
    hours: Math.floor(left / 3600),
    minutes: Math.floor((left % 3600) / 60),
    seconds: left % 60,
    hasStarted: secondsLeft < 0,
  };
};

/** Minutes and seconds, such as 04:09. */
export const formatCountdown = ({ minutes, seconds }: StartCountdown): string =>
  `${twoDigits(minutes)}:${twoDigits(seconds)}`;

const UNITS = ['hours', 'minutes', 'seconds'] as const;

/** A countdown as a screen reader says it. */
export function formatCountdownA11y(
  countdown: Pick<StartCountdown, (typeof UNITS)[number]>,
  t: Translate,
): string {
  const pieces = UNITS.filter((unit) => countdown[unit] > 0 || unit === 'seconds').map((unit) => {
    const count = countdown[unit];
    return `${count} ${plural(t, `v3.liveCourses.common.a11y.${unit}Unit`, count)}`;
  });
  return t('v3.liveCourses.common.a11y.countdownRemaining', { time: pieces.join(' ') });
}
