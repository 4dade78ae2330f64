import type { LiveCourseLesson, RelatedLesson } from '@/data/liveCourses/liveCourseRecords';
import { type TranslateFn, toBcp47 } from '@/localization';
import { parseCountryWallClock } from '@/utils/countryClock';
import { dateFormat, LONG_DATE } from '@/utils/dateFormat';
import { formatDuration, initialsOf, type MaterialKind, materialKind } from '@/utils/lessonFormat';
import type { LessonCardData } from '../model/lessonCards';
import type { LessonClassification, LessonState } from '../model/lessonState';
import { formatLessonTime, formatMoment } from '../model/schedule';

export interface LessonMaterial {
  id: string;
  title: string;
  kind: MaterialKind;
  url: string;
}

/** A lesson as its own screen shows it. */
export interface LessonDetailData {
  title: string;
  state: 'upcoming' | 'live' | 'preparing' | 'completed';
  posterUrl?: string;
  /** Counted down to. */
  startInstant?: number;
  videoUrl?: string;
  durationLabel?: string;
  teacher?: { name: string; avatarUrl?: string; initials: string };
  /** When it takes place, or took place. */
  timeLabel?: string;
  tags: string[];
  intro?: string;
  materials: LessonMaterial[];
  related: LessonCardData[];
  evaluation?: { rating: number; comment?: string; ratedAtLabel?: string };
}

const SHOWN_STATES: Record<LessonState, LessonDetailData['state']> = {
  upcoming: 'upcoming',
  startingSoon: 'upcoming',
  live: 'live',
  recordingProcessing: 'preparing',
  recordingAvailable: 'completed',
};

const MAX_TAGS = 3;

function toTags({ course, module, type, programs }: LiveCourseLesson): string[] {
  const candidates = [course?.name ?? module?.name, type, programs[0]?.title];
  const tags = candidates.map((tag) => tag?.trim()).filter((tag) => tag !== undefined);
  return [...new Set(tags.filter(Boolean))].slice(0, MAX_TAGS);
}

function toTimeLabel(
  { start_time, end_time }: LiveCourseLesson,
  state: LessonState,
  t: TranslateFn,
): string | undefined {
  const localeTag = toBcp47(t.locale);
  const start = parseCountryWallClock(start_time);
  const end = parseCountryWallClock(end_time);
  if (state === 'recordingAvailable') {
    const date = end && dateFormat(localeTag, LONG_DATE).format(end);
    return date ? t('v3.liveCourses.lessonDetail.taughtOn', { date }) : undefined;
  }
  return start && end ? formatLessonTime(localeTag, start, end) : undefined;
}

function toRelatedCard({ id, name, cover, duration, tutor, type }: RelatedLesson): LessonCardData {
  return {
    id: String(id),
    title: name,
    // Nothing else tells whether it is over.
    state: duration === null ? 'upcoming' : 'completed',
    cover: cover || undefined,
    duration: duration === null ? undefined : formatDuration(duration),
    instructor: tutor?.full_name ? { name: tutor.full_name } : undefined,
    tags: type ? [type] : [],
  };
}

function toEvaluation(
  feedback: LiveCourseLesson['feedback'],
  localeTag: string,
): LessonDetailData['evaluation'] {
  if (!feedback) return undefined;
  const ratedAt = parseCountryWallClock(feedback.rated_at);
  return {
    rating: feedback.rating,
    comment: feedback.comment || undefined,
    ratedAtLabel: ratedAt ? formatMoment(localeTag, ratedAt) : undefined,
  };
}

export function toLessonDetailView(
  lesson: LiveCourseLesson,
  { state, startInstant }: LessonClassification,
  t: TranslateFn,
): LessonDetailData {
  const { tutor, recording } = lesson;
  const shownState = SHOWN_STATES[state];
  return {
    title: lesson.name,
    state: shownState,
    posterUrl: lesson.cover || recording?.thumbnail || undefined,
    startInstant: shownState === 'upcoming' && startInstant !== null ? startInstant : undefined,
    videoUrl: recording?.video,
    durationLabel: recording?.duration ? formatDuration(recording.duration) : undefined,
    teacher: tutor?.full_name
      ? {
          name: tutor.full_name,
          avatarUrl: tutor.picture || undefined,
          initials: initialsOf(tutor.full_name),
        }
      : undefined,
    timeLabel: toTimeLabel(lesson, state, t),
    tags: toTags(lesson),
    intro: lesson.description || undefined,
    materials: lesson.materials.map(({ id, name, file }) => ({
      id: String(id),
      title: name,
      kind: materialKind(file),
      url: file,
    })),
    related: lesson.related_sessions.map(toRelatedCard),
    evaluation: toEvaluation(lesson.feedback, toBcp47(t.locale)),
  };
}
