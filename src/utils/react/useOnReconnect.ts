import { useEffect, useEffectEvent } from 'react';
import { networkStatus } from '@/utils/networkStatus';

/** Calls back when the connection has changed for the better, as long as something waits for that. */
export function useOnReconnect(isWaiting: boolean, callback: () => void): void {
  const handleReconnect = useEffectEvent(callback);
  useEffect(() => {
    if (!isWaiting) return;
    return networkStatus.subscribe(() => {
      const { isOnline, isInternetReachable } = networkStatus.getSnapshot();
      if (isOnline && isInternetReachable) handleReconnect();
    });
  }, [isWaiting]);
}
