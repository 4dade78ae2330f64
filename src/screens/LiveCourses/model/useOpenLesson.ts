import { useRouter } from 'expo-router';
import { useCallback } from 'react';
import { tabHref } from '@/components/navigation/tabAddress';
import { compact } from '@/utils/jsonObject';
import { routeParams } from '@/utils/routeParams';
import type { LessonCardData } from './lessonCards';

/** What is known of a lesson before it is read. */
export type CarriedLesson = Pick<LessonCardData, 'id' | 'title' | 'cover'>;

/** Opens a lesson, which shows its title and cover at once. */
export function useOpenLesson(): (lesson: CarriedLesson) => void {
  const router = useRouter();
  return useCallback(
    ({ id, title, cover }) => {
      const params = compact({ id, name: title, cover: cover || undefined });
      router.push(tabHref({ pathname: '/live-courses/[id]', params: routeParams(params) }));
    },
    [router],
  );
}
