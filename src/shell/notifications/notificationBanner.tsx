import type { InAppBanner } from '@/services/notifications/bannerStore';
import { BannerCard } from './bannerCard';
import { useAnnounceBanner } from './useAnnounceBanner';

interface NotificationBannerProps {
  notification: InAppBanner | null;
  onPress: () => void;
  onDismiss: () => void;
}

/** A notification shown by the app itself, at the top of the window. */
export function NotificationBanner({ notification, ...actions }: NotificationBannerProps) {
  const { title = '', body = '' } = notification ?? {};
  const label = [title, body].filter(Boolean).join('. ');
  useAnnounceBanner(label);
  return notification && <BannerCard title={title} body={body} label={label} {...actions} />;
}
