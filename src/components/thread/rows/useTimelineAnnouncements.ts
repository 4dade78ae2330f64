import { useEffect, useRef } from 'react';
import { useTranslation } from '@/localization';
import { announce } from '@/platform/screenReader';
import { parseThinkingLabels, THINKING_LABELS_KEY } from '../parts/thinkingLabels';
import { deriveTimelineAnnouncement } from './deriveAnnouncement';
import type { TimelineRow } from './timelineRows';

type Rows = readonly TimelineRow[];

/** Tells students with a screen reader what has changed at the end of the thread. */
export function useTimelineAnnouncements(
  rows: Rows,
  conversationKey: string | undefined,
  { sendBlockedText }: { sendBlockedText?: string | null },
): void {
  const { t } = useTranslation();
  const [firstThinkingLabel = ''] = parseThinkingLabels(t(THINKING_LABELS_KEY));
  const shown = useRef<{ rows: Rows; conversationKey: string | undefined }>(undefined);

  useEffect(() => {
    const previous = shown.current;
    shown.current = { rows, conversationKey };
    // The first rows of another conversation are no news.
    if (!previous || previous.conversationKey !== conversationKey || previous.rows === rows) return;
    const text = deriveTimelineAnnouncement(previous.rows, rows, t, {
      sendBlockedText,
      firstThinkingLabel,
    });
    if (text) announce(text);
  }, [rows, conversationKey, t, sendBlockedText, firstThinkingLabel]);
}
