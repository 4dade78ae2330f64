import { useQueryClient } from '@tanstack/react-query';
import { useInteractiveMutation } from '@/api/useInteractiveMutation';
import type { LiveCourseLesson } from './liveCourseRecords';
import { liveCourseKeys, rateLiveCourseLesson } from './liveCourseService';

interface LessonRating {
  lessonId: number;
  rating: number;
  /** Null without a text. */
  comment: string | null;
}

/** Rates a lesson. It shows the rating at once, and then as the server has it. */
export function useRateLiveCourseLesson() {
  const queryClient = useQueryClient();
  return useInteractiveMutation({
    mutationKey: [...liveCourseKeys.all, 'feedback'],
    mutationFn: ({ lessonId, ...body }: LessonRating) => rateLiveCourseLesson(lessonId, body),
    retry: 0,
    onSuccess: (_, { lessonId, rating, comment }) => {
      const queryKey = liveCourseKeys.detail(lessonId);
      const feedback = { rating, comment, session: lessonId, rated_at: null };
      queryClient.setQueryData<LiveCourseLesson>(
        queryKey,
        (lesson) => lesson && { ...lesson, feedback },
      );
      // Not awaited: the rating is given, however long the lesson takes to be read.
      void queryClient.invalidateQueries({ queryKey });
    },
  });
}
