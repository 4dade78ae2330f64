import { usePathname } from 'expo-router';
import { HeaderHeightContext } from 'expo-router/react-navigation';
import { use, useState } from 'react';
import { useVideoSurface } from '@/components/media/videoDock';
import { canonicalTabPath } from '@/components/navigation/tabAddress';
import type { LessonDetailData } from './lessonDetailView';
import { RecordingErrorCard } from './lessonFaces';

/** Plays the lesson's recording in its place, and goes on in the dock when that is left. */
export function useLessonRecording(lessonId: number, data: LessonDetailData | undefined) {
  const pathname = usePathname();
  // As it was when the screen opened: by now another may be in front.
  const [returnTo] = useState(() => canonicalTabPath(pathname));
  const contentTop = use(HeaderHeightContext) ?? 0;

  const video = data?.videoUrl
    ? {
        id: `live-lesson-${lessonId}`,
        url: data.videoUrl,
        title: data.title,
        subtitle: data.teacher?.name,
        posterUrl: data.posterUrl,
        returnTo,
      }
    : null;
  const surface = useVideoSurface(video, { contentTop });

  return {
    scroll: { ref: surface.scrollRef, onScroll: surface.onScroll },
    onPlay: video ? surface.play : undefined,
    playerSlot: surface.playerSlot && (
      <>
        {surface.playerSlot}
        {surface.playbackStatus === 'failed' && <RecordingErrorCard onRetry={surface.retry} />}
      </>
    ),
  };
}
