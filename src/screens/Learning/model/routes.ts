import type { Href } from 'expo-router';

export type LearningRouteIds = {
  pathId?: number;
  courseId?: number;
  moduleId?: number;
  itemId?: number;
};

/** The video or test that the module screen shows beside itself in a wide window. */
export type LeafSelection = { kind: 'video' | 'test' | 'assessment'; id: string };

/** Where a leaf was opened; one opened by a link has none. */
export type LeafOrigin = 'module';

type Param = string | string[] | undefined;

/** An id from an address: a positive whole number, or none. */
export function readRouteId(param: Param): number | undefined {
  const text = (Array.isArray(param) ? param[0] : param)?.trim();
  const id = Number(text);
  return text && Number.isInteger(id) && id > 0 ? id : undefined;
}

const leafParams = (pathId: number, courseId: number, moduleId: number, origin?: LeafOrigin) => ({
  pathId: String(pathId),
  courseId: String(courseId),
  moduleId: String(moduleId),
  ...(origin && { origin }),
});

const LEAF_PATHNAMES = {
  video: '/learning/[pathId]/[courseId]/[moduleId]/video/[itemId]',
  test: '/learning/[pathId]/[courseId]/[moduleId]/test/[itemId]',
} as const;

export const contentItemHref = (
  pathId: number,
  courseId: number,
  moduleId: number,
  kind: 'video' | 'test',
  itemId: string,
  origin?: LeafOrigin,
): Href => ({
  pathname: LEAF_PATHNAMES[kind],
  params: { ...leafParams(pathId, courseId, moduleId, origin), itemId },
});

export const assessmentHref = (
  pathId: number,
  courseId: number,
  moduleId: number,
  testId: number | string,
  origin?: LeafOrigin,
): Href => ({
  pathname: '/learning/[pathId]/[courseId]/[moduleId]/assessment/[testId]',
  params: { ...leafParams(pathId, courseId, moduleId, origin), testId: String(testId) },
});

/** Opens on a screen of its own what the module screen has shown beside itself. */
export const leafSelectionHref = (
  pathId: number,
  courseId: number,
  moduleId: number,
  { kind, id }: LeafSelection,
): Href =>
  kind === 'assessment'
    ? assessmentHref(pathId, courseId, moduleId, id, 'module')
    : contentItemHref(pathId, courseId, moduleId, kind, id, 'module');
