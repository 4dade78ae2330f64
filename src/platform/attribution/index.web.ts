import { registerTestHandle } from '@/platform/testHandle';
import type { AttributionSdk, LoadAttributionSdk } from './types';

export type { AttributionSdk } from './types';

let onLink: ((deeplink: string) => void) | null = null;

const standIn: AttributionSdk = {
  isSDKEnabled: async () => true,
  async fetchDeviceUUID(onSuccess) {
    onSuccess('browser-stand-in');
    return true;
  },
  setOnDeeplinkReceived(onReceived) {
    onLink = onReceived;
  },
};

registerTestHandle('attribution', { openLink: (deeplink: string) => onLink?.(deeplink) });

export const loadSdk: LoadAttributionSdk = () => standIn;
