import { router } from 'expo-router';
import { useEffect } from 'react';
import { openInTabs } from '@/screens/Tabs/tabRoutes';
import { useHeldLinkStore } from '@/store/heldLinkStore';
import { nativeDismissTimeLeft } from '@/store/primingStore';
import { useRouteOverTabsStore } from '@/store/routeOverTabsStore';
import { Logger } from '@/utils/logger';
import { gatesClear, useCanOpenLinks } from './linkGates';

function openHeldLink(): void {
  // The student may have signed out, or a busy screen may have opened, since the last render.
  const path = gatesClear() ? useHeldLinkStore.getState().consume() : null;
  if (path === null) return;
  try {
    openInTabs(router, path, useRouteOverTabsStore.getState().overTabs);
  } catch (error) {
    Logger.warn('[HeldLink] navigation failed', path, error);
  }
}

/** Opens the tab link that had to wait, as soon as the student can be taken there. */
export function useHeldLinkRouting(): void {
  const held = useHeldLinkStore((state) => state.pending);
  const canOpen = useCanOpenLinks();

  useEffect(() => {
    if (held === null || !canOpen) return;
    const wait = nativeDismissTimeLeft();
    if (wait === 0) return openHeldLink();
    const timer = setTimeout(openHeldLink, wait);
    return () => clearTimeout(timer);
  }, [held, canOpen]);
}
