import { useEffect } from 'react';
import { useSoruCozumIntroStore } from '@/data/conversations/askIntroStore';
import { trackBannerSeen } from '../askEvents';
import { useRenewalBannerConfig } from './renewalConfig';

export function useRenewalBannerVisible(): boolean {
  const { enabled, videoUrl } = useRenewalBannerConfig();
  const isDismissed = useSoruCozumIntroStore((state) => state.renewalBannerDismissed);
  return enabled && videoUrl !== undefined && !isDismissed;
}

/** Reports the first time that the banner is on screen on this device. */
export function useLogBannerSeenOnce(isOnScreen: boolean): void {
  useEffect(() => {
    const { bannerSeenLogged, markBannerSeenLogged } = useSoruCozumIntroStore.getState();
    if (!isOnScreen || bannerSeenLogged) return;
    markBannerSeenLogged();
    trackBannerSeen();
  }, [isOnScreen]);
}
