import Constants from 'expo-constants';
import { Platform } from 'react-native';

function readText(value: unknown): string | null {
  return typeof value === 'string' && value !== '' ? value : null;
}

const { version, scheme, extra } = Constants.expoConfig ?? {};

/** What the app's own configuration says about this build. */
export const appConfiguration = {
  applicationId: readText(extra?.applicationId),
  storeId: readText(extra?.storeListing?.[Platform.OS === 'ios' ? 'ios' : 'android']),
  appVersion: readText(version),
  urlSchemes: [scheme ?? []].flat(),
};
