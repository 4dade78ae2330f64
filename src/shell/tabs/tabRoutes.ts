import type { Href, ImperativeRouter } from 'expo-router';
import { useTabConfigStore } from '@/data/configuration/tabConfigStore';
import { HOME_DESTINATION, type RouteDestination } from '@/services/links/destination';
import { routeParams } from '@/utils/routeParams';
import { closeAboveTabs, hasTabs, selectTab } from './signedInArea';
import {
  appliedTabNames,
  INBOX_TAB_NAME,
  isTabName,
  MORE_TAB_NAME,
  type ResolvedTab,
  resolveApplied,
  splitNativeTabs,
} from './tabRegistry';

/** Paths that begin with a tab's name but belong to routes above the tabs. */
export const APP_LEVEL_TAB_PREFIXED = ['/live-courses/rate'];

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

export function getResolvedTabs(): ResolvedTab[] {
  const { applied, appliedHasLearningPaths } = useTabConfigStore.getState();
  return resolveApplied(applied, appliedHasLearningPaths);
}

type TabNames = { first: string; all: ReadonlySet<string>; overflowed: ReadonlySet<string> };

let namesOf: ReturnType<typeof useTabConfigStore.getState> | undefined;
let names: TabNames = { first: INBOX_TAB_NAME, all: new Set(), overflowed: new Set() };

/** Asked for every link and often while rendering, so it is worked out once per store change. */
function tabNames(): TabNames {
  const state = useTabConfigStore.getState();
  if (state !== namesOf) {
    namesOf = state;
    const all = appliedTabNames(state.applied, state.appliedHasLearningPaths);
    const [first = INBOX_TAB_NAME] = all;
    names = { first, all: new Set(all), overflowed: new Set(splitNativeTabs(all).overflow) };
  }
  return names;
}

/** Where a signed-in student starts. */
function firstTabPath(): string {
  return `/${tabNames().first}`;
}

export function isAppLevelTabPath(path: string): boolean {
  return APP_LEVEL_TAB_PREFIXED.some((entry) => path === entry || path.startsWith(`${entry}?`));
}

/** The address of a tab's screen, which lies under "/more" while the tab is not in the bar. */
export function tabPath(path: string): string {
  const segment = /^\/([^/?#]+)/.exec(path)?.[1];
  if (!segment || segment === MORE_TAB_NAME || isAppLevelTabPath(path)) return path;
  return tabNames().overflowed.has(segment) ? `/${MORE_TAB_NAME}${path}` : path;
}

export function tabHref(href: Href | RouteDestination | string): Href {
  if (typeof href === 'string') return tabPath(href) as Href;
  return (href.pathname ? { ...href, pathname: tabPath(href.pathname) } : href) as Href;
}

export function canonicalTabPath(path: string): string {
  return path.startsWith(`/${MORE_TAB_NAME}/`) ? path.slice(MORE_TAB_NAME.length + 1) : path;
}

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
  return tab && !tabNames().all.has(tab) ? HOME_DESTINATION : destination;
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
