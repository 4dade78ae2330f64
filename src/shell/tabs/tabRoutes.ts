import { hasTab } from '@/components/navigation/tabAddress';
import { HOME_DESTINATION, type RouteDestination } from '@/services/links/destination';

const TAB_ROOT_DESTINATIONS = new Map<string, string>([
  ['/coach', 'coach'],
  ['/live-courses', 'live-courses'],
  ['/exam-club', 'exam-club'],
]);

const ROOT_ROUTES_OVER_TABS = new Set([
  'notification-priming',
  'tracking-priming',
  'academic-profile-confirmation',
  'phone-ask',
]);

export function isTabRootDestination({ pathname }: RouteDestination): boolean {
  return TAB_ROOT_DESTINATIONS.has(pathname);
}

/** Home in place of the root of a tab that the student does not have. */
export function resolveTabDestination(destination: RouteDestination): RouteDestination {
  const tab = TAB_ROOT_DESTINATIONS.get(destination.pathname);
  return tab && !hasTab(tab) ? HOME_DESTINATION : destination;
}

export function isAboveTabs(segments: readonly string[]): boolean {
  return segments[0] === '(app)' && segments[1] !== '(tabs)';
}

export function isOverTabs(segments: readonly string[]): boolean {
  return segments[0] === '(app)'
    ? isAboveTabs(segments)
    : ROOT_ROUTES_OVER_TABS.has(segments[0] ?? '');
}

export type StackRoute = { name: string; key: string; params?: object };

/** The stack with its root put beneath, when a link opened it on an inner screen. */
export function withAnchorBeneath<Route extends StackRoute>(
  routes: readonly Route[],
): (Route | StackRoute)[] | null {
  if (routes.length === 0 || routes[0]?.name === 'index') return null;
  return [{ name: 'index', key: 'index-anchor-beneath' }, ...routes];
}

/** The overflow stack with a tab's hosted root put beneath a screen from inside that tab. */
export function withTabRootBeneath<Route extends StackRoute>(
  routes: readonly Route[],
): (Route | StackRoute)[] | null {
  const [root, second] = routes;
  if (root?.name !== 'index' || !second?.name.includes('/')) return null;
  const [tab = ''] = second.name.split('/', 1);
  const hostedRoot = { name: '[name]', key: `[name]-${tab}-beneath`, params: { name: tab } };
  return [root, hostedRoot, ...routes.slice(1)];
}
