import { device } from '@/platform/device';
import { pushMessaging } from '@/platform/push';
import { isSupportDestination } from '@/services/links/destination';
import { usePushIntentStore } from '@/services/links/pushIntentStore';
import {
  addIntercomNotificationOpenedListener,
  getInitialIntercomNotification,
} from '@/services/notifications/intercomPushTaps';
import { isNewLaunchTap } from '@/services/notifications/launchTap';
import {
  type PushPayload,
  parsePushDestination,
  resolveNativePushTap,
} from '@/services/notifications/pushPayload';
import { captureMessage } from '@/utils/crashReporting';
import { Logger } from '@/utils/logger';
import { useMountEffect } from '@/utils/react/useMountEffect';

/** Crash reporting takes no longer tags. */
const MAX_KEYS_LENGTH = 190;

const { park } = usePushIntentStore.getState();

function parkSupportTap(payload: PushPayload, state: 'cold' | 'warm'): void {
  const destination = resolveNativePushTap(payload, 'android', device.urlSchemes);
  if (!destination) return;
  if (isSupportDestination(destination) && !destination.conversationId) {
    const payload_keys = Object.keys(payload).sort().join(',').slice(0, MAX_KEYS_LENGTH);
    captureMessage('intercom.tap_without_conversation', {
      level: 'info',
      tags: { platform: 'android', state, payload_keys },
    });
  }
  park(destination);
}

async function readLaunchNotification(): Promise<void> {
  try {
    const notification = await pushMessaging.getInitialNotification();
    if (notification && isNewLaunchTap(notification.id)) {
      park(parsePushDestination(notification.data));
    }
  } catch (error) {
    Logger.warn('[push] getInitialNotification failed', error);
  }
}

async function readLaunchSupportNotification(): Promise<void> {
  const tap = await getInitialIntercomNotification();
  if (tap && isNewLaunchTap(tap.id)) parkSupportTap(tap.data, 'cold');
}

let isLaunchRead = false;

/** Parks where the latest tapped notification leads, until the app can go there. */
export function usePushTaps(): void {
  useMountEffect(() => {
    if (!isLaunchRead) {
      isLaunchRead = true;
      void readLaunchNotification();
    }
    // A tap may also bring new screens to an app that went on running without them.
    void readLaunchSupportNotification();
    const subscriptions = [
      pushMessaging.onNotificationOpened(({ data }) => park(parsePushDestination(data))),
      addIntercomNotificationOpenedListener((payload) => parkSupportTap(payload, 'warm')),
    ];
    return () => {
      for (const unsubscribe of subscriptions) unsubscribe();
    };
  });
}
