import { hasNativeModule } from '@/platform/nativeModule';
import type { LoadProductAnalytics } from './types';

export type { ProductAnalytics } from './types';

export const loadProductAnalytics: LoadProductAnalytics = () => {
  if (!hasNativeModule('NativeRNFBTurboAnalytics')) return null;
  try {
    const sdk: typeof import('@react-native-firebase/analytics') = require('@react-native-firebase/analytics');
    const analytics = sdk.getAnalytics();
    return {
      logEvent: async (name, parameters) => sdk.logEvent(analytics, name, parameters),
      setUserId: (userId) => sdk.setUserId(analytics, userId),
      setUserProperty: (name, value) => sdk.setUserProperty(analytics, name, value),
      setConsent: (consent) => sdk.setConsent(analytics, { ...consent }),
    };
  } catch {
    return null;
  }
};
