import { useMountEffect } from '@/hooks/useMountEffect';
import { loadSdk } from '@/platform/crm';
import { useCleverTapBridgeStore } from './bridgeStore';

/** Learns for the diagnostics whether events of the native CRM arrive at all. */
export function useCleverTapBridgeProbe(): void {
  useMountEffect(() => {
    const sdk = loadSdk();
    const event = sdk?.CleverTapProfileDidInitialize;
    if (!sdk || !event) return;
    try {
      sdk.addListener(event, useCleverTapBridgeStore.getState().markLive);
    } catch {
      return;
    }
    return () => {
      try {
        sdk.removeListener(event);
      } catch {
        // The app is going away.
      }
    };
  });
}
