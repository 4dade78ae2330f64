import type { Href } from 'expo-router';
import { useTabConfigStore } from '@/data/configuration/tabConfigStore';
import { appliedTabNames, INBOX_TAB_NAME, MORE_TAB_NAME, splitNativeTabs } from './tabRegistry';

/** Paths that begin with a tab's name but belong to routes above the tabs. */
export const APP_LEVEL_TAB_PREFIXED = ['/live-courses/rate'];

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
export function firstTabPath(): string {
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

export function tabHref(href: Href): Href {
  if (typeof href === 'string') return tabPath(href) as Href;
  return (href.pathname ? { ...href, pathname: tabPath(href.pathname) } : href) as Href;
}

export function canonicalTabPath(path: string): string {
  return path.startsWith(`/${MORE_TAB_NAME}/`) ? path.slice(MORE_TAB_NAME.length + 1) : path;
}

export const hasTab = (name: string): boolean => tabNames().all.has(name);
