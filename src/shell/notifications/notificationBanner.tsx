import { useIOSAnnouncement } from '@/components/status';
import type { InAppBanner } from '@/services/notifications/bannerStore';
import { BannerCard } from './bannerCard';

interface NotificationBannerProps {
  notification: InAppBanner | null;
  onPress: () => void;
  onDismiss: () => void;
}

/** A notification shown by the app itself, at the top of the window. */
export function NotificationBanner({ notification, ...actions }: NotificationBannerProps) {
  const { title = '', body = '' } = notification ?? {};
  const label = [title, body].filter(Boolean).join('. ');
  // Android reads the banner's live region by itself.
  useIOSAnnouncement(label);
  return notification && <BannerCard title={title} body={body} label={label} {...actions} />;
}
