import { router } from 'expo-router';
import { Linking } from 'react-native';
import { COACH_MESSAGES_ROUTE, isCoachMessagesPath } from '@/screens/Coaching/messagesRoute';
import { openInTabs, resolveTabDestination, tabPath } from '@/screens/Tabs/tabRoutes';
import { presentSupportMessenger } from '@/services/intercom/present';
import {
  HOME_DESTINATION,
  isExternalDestination,
  isSupportDestination,
  type PushDestination,
  pushDestinationToPath,
  type RouteDestination,
} from '@/services/notifications/pushPayload';
import { useRouteOverTabsStore } from '@/store/routeOverTabsStore';
import { Logger } from '@/utils/logger';

const isHome = ({ pathname }: RouteDestination) => pathname === HOME_DESTINATION.pathname;

function isOnScreen(destination: RouteDestination, currentPath: string): boolean {
  if (isHome(destination)) return false;
  if (destination.pathname === COACH_MESSAGES_ROUTE) return isCoachMessagesPath(currentPath);
  const [path] = tabPath(pushDestinationToPath(destination)).split('?', 1);
  return path === currentPath;
}

/** Brings the part of the open screen into view that the notification is about. */
function showOnScreen({ pathname, params }: RouteDestination): void {
  if (pathname === '/exam-club' && params?.section) router.setParams({ section: params.section });
  if (pathname === '/conversation/[id]') router.setParams({ land: String(Date.now()) });
}

function openScreen(destination: RouteDestination): void {
  const { overTabs } = useRouteOverTabsStore.getState();
  try {
    openInTabs(router, resolveTabDestination(destination), overTabs);
  } catch (error) {
    Logger.warn('[push] navigation failed', destination, error);
    if (isHome(destination)) return;
    try {
      openInTabs(router, HOME_DESTINATION, overTabs);
    } catch (fallbackError) {
      Logger.warn('[push] home fall-back failed', fallbackError);
    }
  }
}

/** Takes a signed-in student to where a notification leads. */
export function openDestination(destination: PushDestination, currentPath: string): void {
  if (isExternalDestination(destination)) {
    Linking.openURL(destination.url).catch((error) =>
      Logger.warn('[push] external link failed to open', error),
    );
  } else if (isSupportDestination(destination)) {
    void presentSupportMessenger(destination.conversationId);
  } else if (isOnScreen(destination, currentPath)) {
    showOnScreen(destination);
  } else {
    openScreen(destination);
  }
}
