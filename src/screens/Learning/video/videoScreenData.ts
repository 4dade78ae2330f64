import type { LearningComponent, VideoComponent } from '@/data/learning/learningService';
import type { TranslateFn } from '@/localization';
import { formatDuration } from '@/utils/minutesAndSeconds';
import { clamp } from '../model/contentRows';

/** A point of the video with its time as text. */
type Resume = { resumeAt: number; resumeAtLabel: string };

export type HeroVideo = Partial<Resume> & {
  title: string;
  /** Empty when there is none. */
  videoUrl: string;
  posterUrl?: string;
  /** Seconds. */
  duration: number;
  durationLabel: string;
};

/** The item before or after a video in its concept. */
export type VideoNeighbour = { id: string; title: string; kind: 'video' | 'test' };
export type Neighbours = { prev?: VideoNeighbour; next?: VideoNeighbour };

export type VideoScreenData = Neighbours & {
  id: string;
  moduleTitle: string;
  conceptTitle: string;
  video: HeroVideo;
  /** Markdown. */
  lesson?: string;
};

/** Where a video goes on that has been begun, but not finished. */
export function resolveResume(duration: number, progress: number): Resume | undefined {
  const percent = clamp(progress, 100);
  if (percent === 0 || percent === 100) return undefined;
  const resumeAt = (duration * percent) / 100;
  return { resumeAt, resumeAtLabel: formatDuration(resumeAt) };
}

function toNeighbour(
  item: LearningComponent | undefined,
  t: TranslateFn,
): VideoNeighbour | undefined {
  if (!item) return undefined;
  const kind = item.instance_type === 'test' ? 'test' : 'video';
  const untitled =
    kind === 'test' ? 'v3.learning.item.untitledTest' : 'v3.learning.item.untitledVideo';
  return { id: String(item.id), kind, title: item.title.trim() || t(untitled) };
}

export function resolveNeighbours(
  items: readonly LearningComponent[],
  itemId: number,
  t: TranslateFn,
): Neighbours {
  const index = items.findIndex(({ id }) => id === itemId);
  if (index < 0) return {};
  return { prev: toNeighbour(items[index - 1], t), next: toNeighbour(items[index + 1], t) };
}

type VideoSources = {
  item: VideoComponent;
  moduleTitle: string;
  conceptTitle: string | undefined;
  lesson: string | null | undefined;
  neighbours: Neighbours;
};

export function toVideoScreenData(
  { item, moduleTitle, conceptTitle, lesson, neighbours }: VideoSources,
  t: TranslateFn,
): VideoScreenData {
  const { video, thumbnail, duration, progress } = item.instance;
  return {
    id: String(item.id),
    moduleTitle,
    conceptTitle: conceptTitle?.trim() || t('v3.learning.concept.untitled'),
    video: {
      title: item.title.trim() || t('v3.learning.item.untitledVideo'),
      videoUrl: video ?? '',
      posterUrl: thumbnail ?? undefined,
      duration,
      durationLabel: formatDuration(duration),
      ...resolveResume(duration, progress),
    },
    lesson: lesson ?? undefined,
    ...neighbours,
  };
}
