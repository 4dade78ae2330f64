import { useMountEffect } from '@/utils/react/useMountEffect';
import { useCleverTapBridgeStore } from './bridgeStore';
import { onCleverTapEvent } from './sdk';

/** Learns for the diagnostics whether events of the native CRM arrive at all. */
export function useCleverTapBridgeProbe(): void {
  useMountEffect(() => {
    const { markLive } = useCleverTapBridgeStore.getState();
    return onCleverTapEvent('CleverTapProfileDidInitialize', markLive) ?? undefined;
  });
}
