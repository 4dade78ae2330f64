import { router } from 'expo-router';
import { useEffect } from 'react';
import { openInTabs } from '@/components/navigation/openInTabs';
import { useRouteOverTabsStore } from '@/data/app/routeOverTabsStore';
import { useHeldLinkStore } from '@/services/links/heldLinkStore';
import { nativeDismissTimeLeft } from '@/services/permissions/primingStore';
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
