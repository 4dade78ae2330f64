import { router } from 'expo-router';
import { openInTabs } from '@/components/navigation/openInTabs';
import { useRouteOverTabsStore } from '@/data/app/routeOverTabsStore';
import { HOME_DESTINATION, type RouteDestination } from '@/services/links/destination';
import { resolveTabDestination } from '@/shell/tabs/tabRoutes';
import { Logger } from '@/utils/logger';

/** Opens a screen that something outside of the app has named; home when that fails. */
export function openScreen(destination: RouteDestination, sender: string): void {
  const { overTabs } = useRouteOverTabsStore.getState();
  try {
    openInTabs(router, resolveTabDestination(destination), overTabs);
  } catch (error) {
    Logger.warn(`[${sender}] navigation failed`, destination, error);
    if (destination.pathname === HOME_DESTINATION.pathname) return;
    try {
      openInTabs(router, HOME_DESTINATION, overTabs);
    } catch (fallbackError) {
      Logger.warn(`[${sender}] home fall-back failed`, fallbackError);
    }
  }
}
