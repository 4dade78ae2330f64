import { useRouter } from 'expo-router';
import { use, useEffect, useEffectEvent } from 'react';
import { tabHref } from '@/components/navigation/tabAddress';
import { InboxPanelContext } from '../split/inboxPanel';
import type { LibraryCollection } from './collection';

/**
 * Where a list stands beside the conversation, an address of the library only changes that list.
 * Tells whether that is so: the screen of the address then has nothing to show.
 */
export function useOpenInPanel(collection?: LibraryCollection | null): boolean {
  const router = useRouter();
  const panel = use(InboxPanelContext);
  const handOver = useEffectEvent(() => {
    if (!panel) return;
    if (collection) panel.openCollection(collection);
    else panel.openLibrary();
    router.dismissTo(tabHref('/inbox'));
  });
  const hasPanel = panel !== null;
  useEffect(() => {
    if (hasPanel) handOver();
  }, [hasPanel]);
  return hasPanel;
}
