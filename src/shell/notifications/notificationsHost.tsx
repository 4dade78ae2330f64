import { View } from 'react-native';
import { AboveScreens } from '@/platform/aboveScreens';
import { useAndroidNotificationChannels } from '@/services/notifications/androidChannels';
import { useNotificationPriming } from '@/services/notifications/useNotificationPriming';
import { usePushTokenRegistration } from '@/services/notifications/usePushTokenRegistration';
import { NotificationBanner } from './notificationBanner';
import { useNotificationRouting } from './useNotificationRouting';

/** Everything the app does with push messages while it runs. The root mounts it once. */
export function NotificationsHost() {
  useAndroidNotificationChannels();
  usePushTokenRegistration();
  useNotificationPriming();
  const { banner, dismissBanner, openBanner } = useNotificationRouting();

  return (
    <AboveScreens>
      <View pointerEvents="box-none" className="absolute inset-x-0 top-0 z-[9998]">
        <NotificationBanner notification={banner} onPress={openBanner} onDismiss={dismissBanner} />
      </View>
    </AboveScreens>
  );
}
