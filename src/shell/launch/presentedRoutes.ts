/** Screens of the signed-in stack that are shown as sheets of full height. */
export const ANDROID_FULL_HEIGHT_SHEET_ROUTES = [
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

/** Further screens of the signed-in stack that are presented over the whole window. */
export const ANDROID_PRESENTED_ROUTES = [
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

const ANDROID_PRESENTED_PATHS = [
  ...[...ANDROID_FULL_HEIGHT_SHEET_ROUTES, ...ANDROID_PRESENTED_ROUTES].map(
    (route) => `(app)/${route}`,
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
  return group === '(app)' && ANDROID_FULL_HEIGHT_SHEET_ROUTES.includes(route.join('/'));
}

export function isPresentedRoute(segments: readonly string[]): boolean {
  const path = segments.join('/');
  return ANDROID_PRESENTED_PATHS.some((entry) => path === entry || path.startsWith(`${entry}/`));
}
