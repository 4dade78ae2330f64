import type { ListedLesson } from '@/data/liveCourses/liveCourseRecords';
import { type TranslateFn, toBcp47 } from '@/localization';
import { parseCountryWallClock } from '@/utils/countryClock';
import { dateFormat, LONG_DATE } from '@/utils/dateFormat';
import { compact } from '@/utils/jsonObject';
import { formatDuration, initialsOf } from '@/utils/lessonFormat';
import { classifyLessonCard, type LessonState } from './lessonState';
import { type DateLine, scheduleFormat } from './schedule';

/** A lesson as cards and rows show it. */
export interface LessonCardData {
  id: string;
  title: string;
  state: 'live' | 'upcoming' | 'completed';
  cover?: string;
  instructor?: { name: string; avatarSrc?: string; initials?: string };
  tags: string[];
  /** When a lesson takes place that is on or to come. */
  dateTime?: string;
  dateTimeA11y?: string;
  /** Of a lesson to come. */
  startsAt?: string;
  /** Of a recording that can be watched. */
  duration?: string;
  /** Of a lesson that is over: its day, or that its recording is on the way. */
  publishedLabel?: string;
}

interface CardTexts {
  schedule: ReturnType<typeof scheduleFormat>;
  day: Intl.DateTimeFormat;
  preparing: string;
}

function stateFields(
  lesson: ListedLesson,
  state: LessonState,
  [start, end]: [Date, Date],
  { schedule, day, preparing }: CardTexts,
): Pick<LessonCardData, 'state'> & Partial<LessonCardData> {
  switch (state) {
    case 'live':
      return { state: 'live', ...schedule(start, end) };
    case 'startingSoon':
    case 'upcoming':
      return { state: 'upcoming', ...schedule(start, end), startsAt: lesson.start_time };
    case 'recordingProcessing':
      return { state: 'completed', publishedLabel: preparing };
    case 'recordingAvailable':
      return {
        state: 'completed',
        duration: lesson.duration === null ? undefined : formatDuration(lesson.duration),
        publishedLabel: day.format(end),
      };
  }
}

/** Nothing for a lesson whose times can't be read. */
function toLessonCardData(
  lesson: ListedLesson,
  state: LessonState,
  texts: CardTexts,
): LessonCardData | null {
  const start = parseCountryWallClock(lesson.start_time);
  const end = parseCountryWallClock(lesson.end_time);
  if (!start || !end) return null;
  const { tutor } = lesson;
  return compact({
    id: String(lesson.id),
    title: lesson.name,
    cover: lesson.cover || undefined,
    instructor: tutor?.full_name
      ? {
          name: tutor.full_name,
          avatarSrc: tutor.picture || undefined,
          initials: initialsOf(tutor.full_name),
        }
      : undefined,
    tags: lesson.type ? [lesson.type] : [],
    ...stateFields(lesson, state, [start, end], texts),
  });
}

/** Lessons as they were at the time at which the list was read. */
export function toRailItems(
  lessons: readonly ListedLesson[],
  t: TranslateFn,
  now: number,
  dateLine: DateLine = 'card',
): LessonCardData[] {
  const localeTag = toBcp47(t.locale);
  const texts = {
    schedule: scheduleFormat(localeTag, dateLine),
    day: dateFormat(localeTag, LONG_DATE),
    preparing: t('v3.liveCourses.lessonDetail.recordingPreparing'),
  };
  return lessons.flatMap(
    (lesson) => toLessonCardData(lesson, classifyLessonCard(lesson, now).state, texts) ?? [],
  );
}
