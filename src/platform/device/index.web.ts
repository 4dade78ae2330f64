import { DeviceType, deviceType, manufacturer, modelName, osVersion } from 'expo-device';
import { appConfiguration } from './appConfiguration';
import type { Device } from './types';

export const device: Device = {
  ...appConfiguration,
  buildNumber: null,
  manufacturer,
  modelName,
  osVersion: osVersion || 'unknown',
  isTablet: deviceType === DeviceType.TABLET,
  readSystemId: () => null,
};
