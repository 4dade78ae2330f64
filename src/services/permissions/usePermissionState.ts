import { useEffect, useState } from 'react';
import { onForeground } from './onForeground';
import { usePrimingStore } from './primingStore';
import { readPermission } from './readPermission';
import type { PermissionKind, PermissionState } from './types';

/**
 * The permission as the system holds it, read anew on every return to the app and after every sheet
 * that asked for one: a dialog of the browser doesn't count as leaving the page.
 */
export function usePermissionState(kind: PermissionKind): PermissionState {
  const [state, setState] = useState<PermissionState>('unknown');
  useEffect(() => {
    let isMounted = true;
    const read = async () => {
      const answer = await readPermission(kind);
      if (isMounted) setState(answer);
    };
    void read();
    const unsubscribe = onForeground(read);
    const stopWatchingSheets = usePrimingStore.subscribe((now, before) => {
      if (before.pending && !now.pending) void read();
    });
    return () => {
      isMounted = false;
      unsubscribe();
      stopWatchingSheets();
    };
  }, [kind]);
  return state;
}
