import { useEffect } from 'react';
import { type TranslationKey, useTranslation } from '@/localization';
import { isAndroid } from '@/platform/platformFacts';
import { createAndroidNotificationChannel } from '@/services/clevertap/sdk';

interface AndroidChannel {
  id: string;
  nameKey: TranslationKey;
  descriptionKey: TranslationKey;
  importance: number;
  showBadge: boolean;
}

/** Android's own value for notifications that make a sound and show up over other apps. */
const IMPORTANCE_HIGH = 4;

/** The channel of pushes that name none; firebase.json says the same to the native side. */
const FCM_DEFAULT_CHANNEL_ID = 'push_channel_service';

const ANDROID_CHANNELS: readonly AndroidChannel[] = [
  {
    id: FCM_DEFAULT_CHANNEL_ID,
    nameKey: 'v3.notifications.androidChannel.serviceName',
    descriptionKey: 'v3.notifications.androidChannel.serviceDescription',
    importance: IMPORTANCE_HIGH,
    showBadge: true,
  },
];

/** Android lists the channels in its settings, so they follow the app's language. */
export function useAndroidNotificationChannels(): void {
  const { t } = useTranslation();
  useEffect(() => {
    if (!isAndroid) return;
    for (const { id, nameKey, descriptionKey, importance, showBadge } of ANDROID_CHANNELS) {
      createAndroidNotificationChannel(id, t(nameKey), t(descriptionKey), importance, showBadge);
    }
  }, [t]);
}
