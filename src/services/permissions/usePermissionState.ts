import { useEffect, useState } from 'react';
import { onForeground } from './onForeground';
import { readPermission } from './readPermission';
import type { PermissionKind, PermissionState } from './types';

/** The permission as the system holds it, read anew on every return to the app. */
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
    return () => {
      isMounted = false;
      unsubscribe();
    };
  }, [kind]);
  return state;
}
