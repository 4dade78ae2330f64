import { hasNativeModule } from '@/platform/nativeModule';
import type { CrmSdk, LoadCrmSdk } from './types';

export type { CrmSdk } from './types';

const ACCOUNT_ID = process.env.EXPO_PUBLIC_CLEVERTAP_ACCOUNT_ID;

export const loadSdk: LoadCrmSdk = () => {
  if (!ACCOUNT_ID || !hasNativeModule('CleverTapReact')) return null;
  try {
    return require('clevertap-react-native') as CrmSdk;
  } catch {
    return null;
  }
};
