import { router } from 'expo-router';
import { Linking } from 'react-native';
import { tabPath } from '@/components/navigation/tabAddress';
import { COACH_MESSAGES_ROUTE, isCoachMessagesPath } from '@/data/coaching/messagesRoute';
import { presentSupportMessenger } from '@/services/intercom/present';
import {
  HOME_DESTINATION,
  isExternalDestination,
  isSupportDestination,
  type PushDestination,
  pushDestinationToPath,
  type RouteDestination,
} from '@/services/links/destination';
import { openScreen } from '@/shell/links/openScreen';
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
    openScreen(destination, 'push');
  }
}
