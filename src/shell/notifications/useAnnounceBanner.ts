import { useIOSAnnouncement } from '@/components/status';

/** Android reads the banner's live region by itself. */
export const useAnnounceBanner = (label: string) => useIOSAnnouncement(label);
