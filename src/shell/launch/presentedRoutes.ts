import type { RoutePattern } from '@/services/links/destination';

/** A route of the tree, or a folder that holds some. */
type Branch<Route extends string> = Route extends `${infer Folder}/${infer Rest}`
  ? Folder | `${Folder}/${Branch<Rest>}`
  : Route;
type BranchIn<Root extends string> = RoutePattern extends infer Route
  ? Route extends `${Root}${infer Rest}`
    ? Branch<Rest>
    : never
  : never;

/** Screens of the signed-in stack that are shown as sheets of full height. */
export const ANDROID_FULL_HEIGHT_SHEET_ROUTES: readonly BranchIn<'/(app)/'>[] = [
  'counseling-task/[id]',
  'calendar-event/[id]',
  'live-courses/rate',
  'vyo-disclaimer',
  'coaching/rate',
  'mock-test-guide',
  'mock-test-actions',
  'coaching/note/[id]',
  'coaching/resource-search',
  'coaching/resource/[id]',
  'coaching/onboarding-task',
  'coaching/preferences-consent',
  'permission-priming',
  'ask-intro',
  'report-conversation',
];

/** Those of them that keep the student while something is sent. */
export const LOCKABLE_SHEET_ROUTES: readonly BranchIn<'/(app)/'>[] = [
  'counseling-task/[id]',
  'calendar-event/[id]',
  'live-courses/rate',
  'coaching/rate',
  'coaching/onboarding-task',
  'coaching/preferences-consent',
];

/** Further screens of the signed-in stack that are presented over the whole window. */
export const ANDROID_PRESENTED_ROUTES: readonly BranchIn<'/(app)/'>[] = [
  'qa',
  'mock-test/[metaId]',
  'mock-test-video',
  'renewal-video',
  'coaching/booking',
  'coaching/match',
  'document',
  'web',
  'learning/[pathId]/[courseId]/[moduleId]/video/[itemId]',
  'learning/[pathId]/[courseId]/[moduleId]/test/[itemId]',
  'homework/[id]',
];

const ANDROID_PRESENTED_PATHS: readonly BranchIn<'/'>[] = [
  ...[...ANDROID_FULL_HEIGHT_SHEET_ROUTES, ...ANDROID_PRESENTED_ROUTES].map(
    (route) => `(app)/${route}` as const,
  ),
  'phone-ask',
  'academic-profile-confirmation',
  'notification-priming',
  'tracking-priming',
  'load-ota',
  '(app)/(tabs)/settings/referral',
  '(app)/(tabs)/more/settings/referral',
];

export function isFullHeightSheetRoute(segments: readonly string[]): boolean {
  const [group, ...route] = segments;
  return (
    group === '(app)' && ANDROID_FULL_HEIGHT_SHEET_ROUTES.some((entry) => entry === route.join('/'))
  );
}

export function isPresentedRoute(segments: readonly string[]): boolean {
  const path = segments.join('/');
  return ANDROID_PRESENTED_PATHS.some((entry) => path === entry || path.startsWith(`${entry}/`));
}
