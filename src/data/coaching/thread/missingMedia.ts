import { onSessionEnd } from '@/api/session/sessionEnd';
import { files } from '@/platform/files';
import { useMountEffect } from '@/utils/react/useMountEffect';
import {
  COACHING_THREAD_KEY,
  isOnDevice,
  type PendingCoachSend,
  useCoachingPendingSendsStore,
} from '../pendingSendsStore';

function isGone(url: string): boolean {
  if (!isOnDevice(url)) return false;
  try {
    return !files.exists(url);
  } catch {
    return true;
  }
}

export const markMissingMedia = (rows: PendingCoachSend[]): PendingCoachSend[] =>
  rows.map((row) => ({
    ...row,
    media: row.media.map((entry) => (isGone(entry.url) ? { ...entry, missing: true } : entry)),
  }));

let isChecked = false;
onSessionEnd('check of files for the coach', () => {
  isChecked = false;
});

/** The system may have removed what was to be sent before the last start. */
export function useMarkMissingCoachingMedia(): void {
  useMountEffect(() => {
    if (isChecked) return;
    isChecked = true;
    const { byConversation, setPending } = useCoachingPendingSendsStore.getState();
    const hasMedia = byConversation[COACHING_THREAD_KEY]?.some(({ media }) => media.length > 0);
    if (hasMedia) setPending(COACHING_THREAD_KEY, markMissingMedia);
  });
}
