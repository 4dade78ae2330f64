import { useEffect, useRef } from 'react';
import { type Translate, useTranslation } from '@/localization';
import { announce } from '@/platform/screenReader';
import type { UploadItem } from './types';

type StatusById = ReadonlyMap<string, UploadItem['status']>;

/** What has happened to the files since their statuses were noted; empty when nothing of interest. */
function deriveUploadAnnouncement(
  before: StatusById,
  items: readonly UploadItem[],
  t: Translate,
): string {
  const news = items.flatMap(({ id, name, status }) => {
    if (before.get(id) === status) return [];
    if (status === 'uploading') {
      return t('v3.chat.attachment.uploadingAnnouncementNoProgress', { name });
    }
    if (status === 'error') return t('v3.chat.attachment.uploadFailedAnnouncement', { name });
    return status === 'success' && before.has(id)
      ? t('v3.chat.attachment.uploadCompleteAnnouncement', { name })
      : [];
  });
  return news.join('. ');
}

/** Tells the screen reader when a file starts uploading, is stored or fails. */
export function useUploadAnnouncements(items: readonly UploadItem[]): void {
  const { t } = useTranslation();
  const known = useRef<StatusById>(undefined);

  useEffect(() => {
    const before = known.current;
    known.current = new Map(items.map(({ id, status }) => [id, status]));
    const news = before && deriveUploadAnnouncement(before, items, t);
    if (news) announce(news);
  }, [items, t]);
}
