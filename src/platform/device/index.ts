import * as Application from 'expo-application';
import { DeviceType, deviceType, manufacturer, modelName, osVersion } from 'expo-device';
import { Platform } from 'react-native';
import { appConfiguration } from './appConfiguration';
import type { Device } from './types';

export const device: Device = {
  ...appConfiguration,
  applicationId: Application.applicationId,
  buildNumber: Application.nativeBuildVersion,
  manufacturer,
  modelName,
  osVersion: osVersion || String(Platform.Version),
  isTablet: deviceType === DeviceType.TABLET,
  isComputer: false,
  readSystemId: Application.getAndroidId,
};
