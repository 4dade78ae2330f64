import type { Href, ImperativeRouter } from 'expo-router';
import { firstTabPath, hasTab, tabHref, tabPath } from '@/components/navigation/tabAddress';
import { isTabName, MORE_TAB_NAME } from '@/components/navigation/tabRegistry';
import { HOME_DESTINATION, type RouteDestination } from '@/services/links/destination';
import { routeParams } from '@/utils/routeParams';
import { closeAboveTabs, hasTabs, selectTab } from './signedInArea';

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

type TabsRouter = Pick<ImperativeRouter, 'push' | 'navigate' | 'dismissTo'>;

/** Shows the first screen of a tab of the bar, without putting a second copy of it on its stack. */
function showTabRoot(router: TabsRouter, tab: string, href: Href): void {
  if (selectTab(tab)) router.dismissTo(href);
  else router.navigate(href);
}

function openHref(router: TabsRouter, href: Href): void {
  const path = typeof href === 'string' ? href : href.pathname;
  const [tab = '', ...inner] = path.split(/[?#]/, 1)[0]?.split('/').filter(Boolean) ?? [];
  const isHostedRoot = tab === MORE_TAB_NAME && inner.length === 1;
  if (isHostedRoot) showTabRoot(router, tab, `/${MORE_TAB_NAME}`);
  if (inner.length === 0 && (isTabName(tab) || tab === MORE_TAB_NAME)) {
    showTabRoot(router, tab, href);
  } else {
    router.push(href);
  }
}

/**
 * The one way to open a tab path from outside a screen. What lies above the tabs is closed first,
 * and nothing happens when it must not be left now. The texts in a destination's parameters are
 * taken as they are. It throws what the router throws.
 */
export function openInTabs(
  router: TabsRouter,
  target: string | RouteDestination,
  overTabs: boolean,
): void {
  const { pathname, params }: { pathname: string; params?: Record<string, string> } =
    typeof target === 'string' ? { pathname: target } : target;
  const path = pathname === HOME_DESTINATION.pathname && hasTabs() ? firstTabPath() : pathname;
  const href = params
    ? ({ pathname: tabPath(path), params: routeParams(params) } as Href)
    : tabHref(path);
  if (!hasTabs()) {
    if (overTabs) router.dismissTo(href, { withAnchor: true });
    else router.push(href);
  } else if (!overTabs || closeAboveTabs()) {
    openHref(router, href);
  }
}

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
