import { usePathname } from 'expo-router';
import { useEffect } from 'react';
import { useAuthStore } from '@/api/session/authStore';
import { pushMessaging } from '@/platform/push';
import { usePushIntentStore } from '@/services/links/pushIntentStore';
import { useBannerStore } from '@/services/notifications/bannerStore';
import { useMountEffect } from '@/utils/react/useMountEffect';
import { useSyncedRef } from '@/utils/react/useSyncedRef';
import { foregroundBanner } from './foregroundBanner';
import { useParkedTap } from './useParkedTap';
import { usePushTaps } from './usePushTaps';

const BANNER_MS = 5000;

const { show, dismiss } = useBannerStore.getState();

function useForegroundMessages(): void {
  const pathname = useSyncedRef(usePathname());
  useMountEffect(() =>
    pushMessaging.onForegroundMessage((message) => {
      if (!useAuthStore.getState().isAuthenticated) return;
      const banner = foregroundBanner(message, pathname.current);
      if (banner) show(banner);
    }),
  );
}

/** Leads taps on notifications to their screens, and shows what arrives while the app is in use. */
export function useNotificationRouting() {
  usePushTaps();
  useParkedTap();
  useForegroundMessages();

  const banner = useBannerStore((state) => state.current);
  useEffect(() => {
    if (!banner) return;
    const timer = setTimeout(dismiss, BANNER_MS);
    return () => clearTimeout(timer);
  }, [banner]);

  const openBanner = () => {
    dismiss();
    if (banner?.destination) usePushIntentStore.getState().park(banner.destination);
  };
  return { banner, dismissBanner: dismiss, openBanner };
}
