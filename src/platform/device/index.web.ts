import Constants from 'expo-constants';
import { DeviceType, deviceType, manufacturer, modelName, osVersion } from 'expo-device';
import type { Device } from './types';

const applicationId: unknown = Constants.expoConfig?.extra?.applicationId;

export const device: Device = {
  applicationId: typeof applicationId === 'string' ? applicationId : null,
  appVersion: Constants.expoConfig?.version ?? null,
  buildNumber: null,
  manufacturer,
  modelName,
  osVersion: osVersion ?? '',
  isTablet: deviceType === DeviceType.TABLET,
  readSystemId: () => null,
};
