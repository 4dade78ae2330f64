import type { Href, ImperativeRouter } from 'expo-router';
import { useTabConfigStore } from '@/screens/Tabs/tabConfigStore';
import {
  appliedTabNames,
  MORE_TAB_NAME,
  type ResolvedTab,
  resolveApplied,
  splitNativeTabs,
} from '@/screens/Tabs/tabRegistry';
import { HOME_DESTINATION, type RouteDestination } from '@/services/notifications/pushPayload';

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

type TabNames = { all: ReadonlySet<string>; overflowed: ReadonlySet<string> };

let namesOf: ReturnType<typeof useTabConfigStore.getState> | undefined;
let names: TabNames = { all: new Set(), overflowed: new Set() };

/** Asked for every link and often while rendering, so it is worked out once per store change. */
function tabNames(): TabNames {
  const state = useTabConfigStore.getState();
  if (state !== namesOf) {
    namesOf = state;
    const all = appliedTabNames(state.applied, state.appliedHasLearningPaths);
    names = { all: new Set(all), overflowed: new Set(splitNativeTabs(all).overflow) };
  }
  return names;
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

export function tabHref(href: Href | RouteDestination): Href {
  if (typeof href === 'string') return tabPath(href) as Href;
  return (href.pathname ? { ...href, pathname: tabPath(href.pathname) } : href) as Href;
}

export function canonicalTabPath(path: string): string {
  return path.startsWith(`/${MORE_TAB_NAME}/`) ? path.slice(MORE_TAB_NAME.length + 1) : path;
}

/** The one way to open a tab path from outside a screen. It throws what the router throws. */
export function openInTabs(
  router: Pick<ImperativeRouter, 'push' | 'dismissTo'>,
  target: Href | RouteDestination,
  overTabs: boolean,
): void {
  if (overTabs) router.dismissTo(tabHref(target), { withAnchor: true });
  else router.push(tabHref(target));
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
