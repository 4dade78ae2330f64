import { hasNativeModule } from '@/platform/nativeModule';
import type { LoadAttributionSdk } from './types';

export type { AttributionSdk } from './types';

export const loadSdk: LoadAttributionSdk = () => {
  if (!hasNativeModule('EventInteractor')) return null;
  try {
    const sdk: typeof import('airbridge-react-native-sdk') = require('airbridge-react-native-sdk');
    return sdk.Airbridge;
  } catch {
    return null;
  }
};
