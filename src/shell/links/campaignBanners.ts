import { i18n, translateIn } from '@/localization';
import type { RouteDestination } from '@/services/links/destination';
import { useBannerStore } from '@/services/notifications/bannerStore';

const { show } = useBannerStore.getState();

export function showUnavailableBanner(): void {
  const t = translateIn(i18n.locale);
  show({
    id: `campaign-unavailable-${Date.now()}`,
    title: t('v3.deepLink.unavailable.title'),
    body: t('v3.deepLink.unavailable.description'),
  });
}

/** A tap on it tries the link once more. */
export function showFailedBanner(destination: RouteDestination): void {
  const t = translateIn(i18n.locale);
  show({
    id: `campaign-failed-${Date.now()}`,
    title: t('v3.common.somethingWentWrong'),
    body: '',
    destination,
  });
}
