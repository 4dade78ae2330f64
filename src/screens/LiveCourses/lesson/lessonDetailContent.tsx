import { useRouter } from 'expo-router';
import type { ComponentProps } from 'react';
import { useRetry } from '@/api/retry';
import { NativeOnlyAnimatedView } from '@/components/ui/animatedView';
import { makeSheetBodyEntering } from '@/components/ui/sheetBody';
import { useReduceMotion } from '@/components/ui/systemSettings';
import { TestIDs } from '@/components/ui/testIds';
import { liveCourseKeys } from '@/data/liveCourses/liveCourseService';
import { useNetworkState } from '@/utils/react/useNetworkState';
import { type CarriedLesson, useOpenLesson } from '../model/useOpenLesson';
import { LessonDetail } from './lessonDetail';
import { LessonError, LessonLoading, LessonUnavailable } from './lessonFaces';
import { useJoinLesson } from './useJoinLesson';
import type { useLesson } from './useLesson';
import { useLessonMaterials } from './useLessonMaterials';

interface LessonDetailContentProps
  extends Pick<ComponentProps<typeof LessonDetail>, 'onPlay' | 'playerSlot'> {
  lessonId: number;
  lesson: ReturnType<typeof useLesson>;
  /** What is known of the lesson while it is read. */
  carried?: CarriedLesson;
  onLeave: () => void;
}

/** The lesson with all that the student can do there, or what there is to say in its place. */
export function LessonDetailContent({
  lessonId,
  lesson,
  carried,
  onLeave,
  ...player
}: LessonDetailContentProps) {
  const router = useRouter();
  const { isOnline } = useNetworkState();
  const reduceMotion = useReduceMotion();
  const { retry, isRetrying } = useRetry({ queryKey: liveCourseKeys.detail(lessonId) });
  const materials = useLessonMaterials();
  const join = useJoinLesson(lessonId);
  const openLesson = useOpenLesson();
  const rate = () => router.push({ pathname: '/live-courses/rate', params: { id: lessonId } });

  const { face, data, canJoin } = lesson;
  if (face === 'unavailable') return <LessonUnavailable onLeave={onLeave} />;
  if (face === 'error') {
    return <LessonError isOnline={isOnline} isRetrying={isRetrying} onRetry={retry} />;
  }
  if (!data) return <LessonLoading carried={carried} />;
  const isOver = data.state === 'completed' || data.state === 'preparing';
  return (
    <NativeOnlyAnimatedView
      entering={makeSheetBodyEntering(reduceMotion)}
      testID={TestIDs.liveCourses.detail.body}
    >
      <LessonDetail
        data={data}
        onJoin={canJoin ? join : undefined}
        onRate={isOver && !data.evaluation ? rate : undefined}
        materials={materials}
        onOpenLesson={openLesson}
        {...player}
      />
    </NativeOnlyAnimatedView>
  );
}
