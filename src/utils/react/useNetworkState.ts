import { useSyncExternalStore } from 'react';
import { type NetworkSnapshot, networkStatus } from '@/utils/networkStatus';

export function useNetworkState(): NetworkSnapshot {
  return useSyncExternalStore(
    networkStatus.subscribe,
    networkStatus.getSnapshot,
    networkStatus.getSnapshot,
  );
}
