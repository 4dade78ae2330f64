import { hasNativeModule } from '@/platform/nativeModule';
import type { LoadAttributionSdk } from './types';

export type { AttributionSdk } from './types';

const APP_NAME = process.env.EXPO_PUBLIC_AIRBRIDGE_APP_NAME;

export const loadSdk: LoadAttributionSdk = () => {
  if (!APP_NAME || !hasNativeModule('EventInteractor')) return null;
  try {
    const sdk: typeof import('airbridge-react-native-sdk') = require('airbridge-react-native-sdk');
    return sdk.Airbridge;
  } catch {
    return null;
  }
};
