import type { LessonCardData } from './lessonCards';
import { instantOf } from './lessonState';
import { useStartCountdown } from './useStartCountdown';

/** What a card shows a lesson as, and its countdown within the hour before it starts. */
export function useLessonState({ state, startsAt }: LessonCardData) {
  const isUpcoming = state === 'upcoming';
  const countdown = useStartCountdown(isUpcoming && startsAt ? instantOf(startsAt) : null);
  return { state, countdown };
}
