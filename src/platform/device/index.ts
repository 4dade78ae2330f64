import * as Application from 'expo-application';
import Constants from 'expo-constants';
import { DeviceType, deviceType, manufacturer, modelName, osVersion } from 'expo-device';
import { Platform } from 'react-native';
import type { Device } from './types';

export const device: Device = {
  applicationId: Application.applicationId,
  appVersion: Constants.expoConfig?.version ?? null,
  buildNumber: Application.nativeBuildVersion,
  manufacturer,
  modelName,
  osVersion: osVersion ?? String(Platform.Version),
  isTablet: deviceType === DeviceType.TABLET,
  readSystemId: Application.getAndroidId,
};
