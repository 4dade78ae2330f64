import type { TranslateFn } from '@/localization';
import type { LessonCardData } from '../model/lessonCards';
import { formatCountdownA11y, type StartCountdown } from '../model/lessonState';

function stateWords(state: LessonCardData['state'], t: TranslateFn, countdown?: StartCountdown) {
  if (state === 'live') return t('v3.liveCourses.card.a11y.live');
  if (!countdown) return undefined;
  return countdown.hasStarted
    ? t('v3.liveCourses.common.countdownStarting')
    : formatCountdownA11y(countdown, t);
}

/** All that a card says, as one sentence for screen readers. */
export function lessonA11yLabel(
  lesson: LessonCardData,
  t: TranslateFn,
  countdown?: StartCountdown,
): string {
  const { title, duration, instructor, publishedLabel } = lesson;
  return [
    duration ? t('v3.liveCourses.card.a11y.play', { title }) : title,
    stateWords(lesson.state, t, countdown),
    lesson.dateTimeA11y ?? lesson.dateTime,
    duration,
    instructor?.name,
    instructor && publishedLabel,
    ...lesson.tags,
  ]
    .filter(Boolean)
    .join(', ');
}
