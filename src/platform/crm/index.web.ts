import { createRecorder } from '@/platform/recorder';
import { registerTestHandle } from '@/platform/testHandle';
import type { CrmSdk, LoadCrmSdk } from './types';

export type { CrmSdk } from './types';

const BUTTON_TAPPED = 'CleverTapInAppNotificationButtonTapped';
const PROFILE_READY = 'CleverTapProfileDidInitialize';

const { calls, record } = createRecorder();
const listeners = new Map<string, Set<(payload: unknown) => void>>();

const emit = (event: string, payload: unknown) => {
  for (const listener of [...(listeners.get(event) ?? [])]) listener(payload);
};

const standIn: CrmSdk = {
  CleverTapInAppNotificationButtonTapped: BUTTON_TAPPED,
  CleverTapProfileDidInitialize: PROFILE_READY,
  onUserLogin(profile) {
    record('onUserLogin', profile);
    emit(PROFILE_READY, {});
  },
  profileSet: (profile) => record('profileSet', profile),
  setOptOut: (optOut, allowSystemEvents) => record('setOptOut', optOut, allowSystemEvents),
  recordEvent: (name, properties) => record('recordEvent', name, properties),
  setFCMPushToken: (token) => record('setFCMPushToken', token),
  suspendInAppNotifications: () => record('suspendInAppNotifications'),
  resumeInAppNotifications: () => record('resumeInAppNotifications'),
  addListener(event, listener) {
    const known = listeners.get(event) ?? new Set();
    listeners.set(event, known.add(listener));
  },
  removeListener(event) {
    listeners.delete(event);
  },
  getCleverTapID: (callback) => callback(null, 'browser-stand-in'),
  createNotificationChannel: (...channel) => record('createNotificationChannel', ...channel),
  createNotification: (extras) => record('createNotification', extras),
};

registerTestHandle('crm', {
  calls,
  tapInAppButton: (payload: unknown) => emit(BUTTON_TAPPED, payload),
});

export const loadSdk: LoadCrmSdk = () => standIn;
