import type { Href, ImperativeRouter } from 'expo-router';
import { HOME_DESTINATION, type RouteDestination } from '@/services/links/destination';
import { routeParams } from '@/utils/routeParams';
import { closeAboveTabs, hasTabs, selectTab } from './signedInArea';
import { firstTabPath, tabPath } from './tabAddress';
import { isTabName, MORE_TAB_NAME } from './tabRegistry';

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
 * The one way to open a tab's path from outside of the tabs: from a link, or from a flow of screens
 * above them. That flow is closed first, and nothing happens when it must not be left now. The texts
 * in a destination's parameters are taken as they are. It throws what the router throws.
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
    : (tabPath(path) as Href);
  if (!hasTabs()) {
    if (overTabs) router.dismissTo(href, { withAnchor: true });
    else router.push(href);
  } else if (!overTabs || closeAboveTabs()) {
    openHref(router, href);
  }
}
