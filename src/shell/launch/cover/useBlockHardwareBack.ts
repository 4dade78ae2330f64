import { useEffect } from 'react';
import { subscribeHardwareBack } from '@/platform/hardwareBack';

/** While blocked, the back key does nothing. */
export function useBlockHardwareBack(isBlocked: boolean): void {
  useEffect(() => {
    if (isBlocked) return subscribeHardwareBack(() => true);
  }, [isBlocked]);
}
