import { useRouter } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { tabHref } from '@/components/navigation/tabAddress';
import { useInboxPanel } from '../split/inboxPanel';
import type { LibraryCollection } from './collection';

/**
 * Where a list stands beside the conversation, an address of the library only changes that list:
 * to the collection it names or, without one, to the library.
 */
export function useOpenInPanel(collection?: LibraryCollection | null): void {
  const router = useRouter();
  const { openCollection, openLibrary } = useInboxPanel();
  const handOver = useEffectEvent(() => {
    if (collection) openCollection(collection);
    else openLibrary();
    router.dismissTo(tabHref('/inbox'));
  });
  useEffect(() => handOver(), []);
}
