import { useEffect } from 'react';
import { subscribeHardwareBack } from '@/platform/hardwareBack';

/** Takes every press of the back key while the component is mounted, focused or not. */
export function useAndroidBackHandler(handler: () => void): void {
  useEffect(
    () =>
      subscribeHardwareBack(() => {
        handler();
        return true;
      }),
    [handler],
  );
}
