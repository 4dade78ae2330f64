import { liveCourseKeys } from './liveCourseService';
import { useLessonPages } from './useLessonPages';

export const usePastLessons = () =>
  useLessonPages({ queryKey: liveCourseKeys.past(), search: { status: 'past' } });
