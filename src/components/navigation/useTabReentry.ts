import {
  NavigationContext,
  type NavigationProp,
  type ParamListBase,
} from 'expo-router/react-navigation';
import { use, useEffect } from 'react';
import { useSyncedRef } from '@/utils/react/useSyncedRef';

type TabReentry = { onLeave?: () => void; onReturn?: () => void };

/** Tells a tab's screen that the student went to another tab, and that they came back. */
export function useTabReentry(callbacks: TabReentry): void {
  const latest = useSyncedRef(callbacks);
  const navigation = use(NavigationContext);

  useEffect(() => {
    const bar = navigation?.getParent<NavigationProp<ParamListBase>>();
    if (!bar) return undefined;
    // By its key: the order of the tabs may change meanwhile.
    const selectedTab = () => {
      const { routes, index } = bar.getState();
      return routes[index]?.key;
    };
    let ownTab = selectedTab();
    let hasLeft = false;
    const stop = [
      bar.addListener('blur', () => {
        // A screen pushed over the whole bar blurs it as well, with the same tab selected.
        if (selectedTab() === ownTab) return;
        hasLeft = true;
        latest.current.onLeave?.();
      }),
      bar.addListener('focus', () => {
        ownTab = selectedTab();
        if (!hasLeft) return;
        hasLeft = false;
        latest.current.onReturn?.();
      }),
    ];
    return () => {
      for (const unsubscribe of stop) unsubscribe();
    };
  }, [navigation, latest]);
}
