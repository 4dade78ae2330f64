import { useEffect } from 'react';
import { useIsSignedIn } from '@/api/session/useIsSignedIn';
import { useLaunchConfigRead } from '@/data/configuration/useLaunchConfigRead';
import { isIOS } from '@/platform/platformFacts';
import { syncFirebaseConsent } from '@/services/marketing/adapters';
import { usePrimingStore } from './primingStore';
import { readPermission } from './readPermission';
import { isTrackingGateEnabled, readTrackingGateEnabled } from './trackingGate';

/** On iOS it is the student's, in answer to the system's question. */
async function syncConsent(): Promise<void> {
  syncFirebaseConsent(!isIOS || (await readPermission('tracking')) === 'granted');
}

/**
 * The first launch gate. Android has no tracking dialog, so it settles as soon as the app is ready,
 * and tells the analytics again whenever the account or its configuration has changed.
 */
export function useTrackingGate(isReady: boolean): void {
  const isSignedIn = useIsSignedIn();
  const { settled, config } = useLaunchConfigRead();
  const isEnabled = isSignedIn ? isTrackingGateEnabled(config) : readTrackingGateEnabled();

  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of the inputs sends the consent again
  useEffect(() => {
    if (!isReady) return;
    usePrimingStore.getState().setLaunchGateSettled(true);
    void syncConsent();
  }, [isReady, isSignedIn, settled, isEnabled]);
}
