import { hasNativeModule } from '@/platform/nativeModule';
import type { CrmSdk, LoadCrmSdk } from './types';

export type { CrmSdk } from './types';

export const loadSdk: LoadCrmSdk = () => {
  if (!hasNativeModule('CleverTapReact')) return null;
  try {
    return require('clevertap-react-native') as CrmSdk;
  } catch {
    return null;
  }
};
