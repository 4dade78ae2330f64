import { createRecorder } from '@/platform/recorder';
import { registerTestHandle } from '@/platform/testHandle';
import type { LoadProductAnalytics, ProductAnalytics } from './types';

export type { ProductAnalytics } from './types';

const { calls, record } = createRecorder();

const standIn: ProductAnalytics = {
  logEvent: async (name, parameters) => record('logEvent', name, parameters),
  setUserId: async (userId) => record('setUserId', userId),
  setUserProperty: async (name, value) => record('setUserProperty', name, value),
  setConsent: async (consent) => record('setConsent', consent),
};

registerTestHandle('productAnalytics', { calls });

export const loadProductAnalytics: LoadProductAnalytics = () => standIn;
