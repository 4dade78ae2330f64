import type { RoutePattern } from '@/services/links/destination';

/** The routes below a folder of the tree, without its name. */
type RouteIn<Root extends string> = RoutePattern extends infer Route
  ? Route extends `${Root}${infer Rest}`
    ? Rest
    : never
  : never;

/** Folders with a stack of their own: each is one screen of the signed-in stack. */
type InnerStack =
  '(chat)' | '(tabs)' | 'coaching/booking' | 'coaching/match' | 'mock-test/[metaId]' | 'qa';
type ScreenWith<Route> = Route extends `${InnerStack}/${string}`
  ? InnerStack extends infer Stack extends string
    ? Route extends `${Stack}/${string}`
      ? Stack
      : never
    : never
  : Route;
/** A screen of the signed-in stack. */
export type AppScreen = ScreenWith<RouteIn<'/(app)/'>>;

/** A lockable sheet can keep the student while something is sent. */
export type Presentation = 'page' | 'sheet' | 'lockableSheet' | 'fullScreen';

/** How each screen of the signed-in stack comes up. */
export const PRESENTATIONS: Readonly<Record<AppScreen, Presentation>> = {
  '(tabs)': 'page',
  '(chat)': 'page',
  photo: 'page',
  'coaching/messages': 'page',
  'learning/[pathId]/[courseId]/[moduleId]/assessment/[testId]': 'page',

  'counseling-task/[id]': 'lockableSheet',
  'calendar-event/[id]': 'lockableSheet',
  'live-courses/rate': 'lockableSheet',
  'vyo-disclaimer': 'lockableSheet',
  'coaching/rate': 'lockableSheet',
  'mock-test-guide': 'sheet',
  'mock-test-actions': 'sheet',
  'coaching/note/[id]': 'sheet',
  'coaching/resource-search': 'sheet',
  'coaching/resource/[id]': 'sheet',
  'coaching/onboarding-task': 'lockableSheet',
  'coaching/preferences-consent': 'lockableSheet',
  'permission-priming': 'sheet',
  'ask-intro': 'sheet',
  'report-conversation': 'sheet',

  qa: 'fullScreen',
  'mock-test/[metaId]': 'fullScreen',
  'mock-test-video': 'fullScreen',
  'renewal-video': 'fullScreen',
  'coaching/booking': 'fullScreen',
  'coaching/match': 'fullScreen',
  document: 'fullScreen',
  web: 'fullScreen',
  'learning/[pathId]/[courseId]/[moduleId]/video/[itemId]': 'fullScreen',
  'learning/[pathId]/[courseId]/[moduleId]/test/[itemId]': 'fullScreen',
  'homework/[id]': 'fullScreen',
};

const screensShownAs = (...presentations: Presentation[]) =>
  (Object.keys(PRESENTATIONS) as AppScreen[]).filter((screen) =>
    presentations.includes(PRESENTATIONS[screen]),
  );

/** Screens of the signed-in stack that are shown as sheets of full height. */
export const ANDROID_FULL_HEIGHT_SHEET_ROUTES = screensShownAs('sheet', 'lockableSheet');

/** Further screens of the signed-in stack that are presented over the whole window. */
export const ANDROID_PRESENTED_ROUTES = screensShownAs('fullScreen');

const ANDROID_PRESENTED_PATHS: readonly string[] = [
  ...[...ANDROID_FULL_HEIGHT_SHEET_ROUTES, ...ANDROID_PRESENTED_ROUTES].map(
    (screen) => `(app)/${screen}`,
  ),
  ...([
    'phone-ask',
    'academic-profile-confirmation',
    'notification-priming',
    'tracking-priming',
    'load-ota',
    '(app)/(tabs)/settings/referral',
    '(app)/(tabs)/more/settings/referral',
  ] satisfies RouteIn<'/'>[]),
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
