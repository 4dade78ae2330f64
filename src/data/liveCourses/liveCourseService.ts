import { apiGet, apiPost } from '@/api/client';
import { API_BASE_URL } from '@/api/config';
import { readAs } from '@/utils/shape';
import {
  type LiveCourseHome,
  type LiveCourseLesson,
  type LiveCourseSearchPage,
  type LiveCourseWeek,
  type LiveProgram,
  liveCourseHome,
  liveCourseLesson,
  liveCourseSearchPage,
  liveCourseWeek,
  liveProgram,
  livePrograms,
} from './liveCourseRecords';

const V3 = `${API_BASE_URL}/live-course/v3`;
const V2 = `${API_BASE_URL}/live-course/v2`;
const ROOT = ['live-course'] as const;

export type SearchTab = 'all' | 'upcoming' | 'past';

export type LessonSearch = {
  q?: string;
  status?: Exclude<SearchTab, 'all'>;
  ordering?: 'date';
};

export const liveCourseKeys = {
  all: ROOT,
  home: () => [...ROOT, 'home'] as const,
  detail: (lessonId: number | string) => [...ROOT, 'detail', String(lessonId)] as const,
  programs: () => [...ROOT, 'programs'] as const,
  program: (programId: number | string) => [...ROOT, 'program', String(programId)] as const,
  search: (query: string, tab: SearchTab) => [...ROOT, 'search', query, tab] as const,
  searchCount: (query: string) => [...ROOT, 'search-count', query] as const,
  past: () => [...ROOT, 'past'] as const,
  week: (week?: number) => [...ROOT, 'week', week ?? 'current'] as const,
};

/** The next lessons and those already taught. */
export async function fetchLiveCourseHome(): Promise<LiveCourseHome> {
  return readAs(liveCourseHome, await apiGet(`${V3}/home/`));
}

export async function fetchLiveCourseSearch({
  q,
  status,
  ordering,
  page,
  size,
}: LessonSearch & { page: number; size: number }): Promise<LiveCourseSearchPage> {
  const query = new URLSearchParams({
    ...(q && { q }),
    ...(status && { status }),
    ...(ordering && { ordering }),
    page: String(page),
    size: String(size),
  });
  return readAs(liveCourseSearchPage, await apiGet(`${V3}/search/?${query}`));
}

/** The lessons of a week by day; of the present one without a number. */
export async function fetchLiveCourseWeek(week?: number): Promise<LiveCourseWeek> {
  const query = week === undefined ? '' : `?week=${week}`;
  return readAs(liveCourseWeek, await apiGet(`${V3}/week/${query}`));
}

export async function fetchLiveCourseLesson(lessonId: number): Promise<LiveCourseLesson> {
  return readAs(liveCourseLesson, await apiGet(`${V3}/${lessonId}/`));
}

export async function fetchLivePrograms(): Promise<LiveProgram[]> {
  return readAs(livePrograms, await apiGet(`${V2}/programs/`));
}

export async function fetchLiveProgram(programId: number): Promise<LiveProgram> {
  return readAs(liveProgram, await apiGet(`${V2}/programs/${programId}/`));
}

export async function rateLiveCourseLesson(
  lessonId: number,
  body: { rating: number; comment: string | null },
): Promise<void> {
  await apiPost(`${V2}/${lessonId}/feedback/`, body);
}
