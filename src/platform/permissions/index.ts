import { openSettings } from 'expo-linking';
// biome-ignore lint/correctness/useReactNativePlatformComponents: only called where Android asks for notifications
import { PermissionsAndroid, Platform, type TurboModule, TurboModuleRegistry } from 'react-native';
import { pushMessaging } from '@/platform/push';
import type { PermissionAnswer, PermissionKind, Permissions } from './types';

export type { PermissionAnswer, PermissionKind } from './types';

interface PackageAnswer {
  granted: boolean;
  status: string;
  canAskAgain: boolean;
  accessPrivileges?: 'all' | 'limited' | 'none';
}

interface PermissionSource {
  read: () => Promise<PermissionAnswer>;
  request: () => Promise<PermissionAnswer>;
}

const toAnswer = (answer: PackageAnswer): PermissionAnswer => ({
  granted: answer.granted,
  limited: answer.accessPrivileges === 'limited',
  undetermined: answer.status === 'undetermined',
  canAskAgain: answer.canAskAgain,
});

const { POST_NOTIFICATIONS } = PermissionsAndroid.PERMISSIONS;

export const canRequestNotifications = Platform.OS === 'ios' || Number(Platform.Version) >= 33;

const notificationAnswer = (granted: boolean, canAskAgain: boolean): PermissionAnswer => ({
  granted,
  limited: false,
  undetermined: false,
  canAskAgain,
});

/** Apple's answer comes through the messaging service: below 0 nobody was asked, 0 is a refusal. */
const appleAnswer = (status: number) => notificationAnswer(status > 0, status < 0);

const androidNotifications: PermissionSource = {
  read: async () =>
    canRequestNotifications
      ? notificationAnswer(await PermissionsAndroid.check(POST_NOTIFICATIONS), true)
      : notificationAnswer(true, false),
  request: async () => {
    if (!canRequestNotifications) return notificationAnswer(true, false);
    const answer = await PermissionsAndroid.request(POST_NOTIFICATIONS);
    return notificationAnswer(answer === 'granted', answer !== 'never_ask_again');
  },
};

const appleNotifications: PermissionSource = {
  read: async () => appleAnswer(await pushMessaging.getAuthorizationStatus()),
  request: async () => appleAnswer(await pushMessaging.requestAuthorization()),
};

/** The packages load when first asked: none of them belongs into the app's start. */
const camera = (): typeof import('expo-camera') => require('expo-camera');
const imagePicker = (): typeof import('expo-image-picker') => require('expo-image-picker');
const tracking = (): typeof import('expo-tracking-transparency') =>
  require('expo-tracking-transparency');

const sources: Record<PermissionKind, PermissionSource> = {
  camera: {
    read: async () => toAnswer(await camera().Camera.getCameraPermissionsAsync()),
    request: async () => toAnswer(await camera().Camera.requestCameraPermissionsAsync()),
  },
  photoLibrary: {
    read: async () => toAnswer(await imagePicker().getMediaLibraryPermissionsAsync()),
    request: async () => toAnswer(await imagePicker().requestMediaLibraryPermissionsAsync()),
  },
  tracking: {
    read: async () => toAnswer(await tracking().getTrackingPermissionsAsync()),
    request: async () => toAnswer(await tracking().requestTrackingPermissionsAsync()),
  },
  notifications: Platform.OS === 'ios' ? appleNotifications : androidNotifications,
};

export const readSystemPermission: Permissions['readSystemPermission'] = (kind) =>
  sources[kind].read();

export const requestSystemPermission: Permissions['requestSystemPermission'] = (kind) =>
  sources[kind].request();

interface AndroidPermissionsModule extends TurboModule {
  shouldShowRequestPermissionRationale(permission: string): Promise<boolean>;
}

export const readNotificationRationale: Permissions['readNotificationRationale'] = async () => {
  if (Platform.OS !== 'android') return null;
  const module = TurboModuleRegistry.get<AndroidPermissionsModule>('PermissionsAndroid');
  return module ? module.shouldShowRequestPermissionRationale(POST_NOTIFICATIONS) : null;
};

export const openSystemSettings: Permissions['openSystemSettings'] = () => openSettings();
