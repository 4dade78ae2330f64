import { useEffect } from 'react';
import type { WidgetView } from '@/data/conversations/tutorAnswer';
import { announce } from '@/platform/screenReader';
import type { WidgetLabels } from './widgetLabels';

const REMEMBERED = 500;

/** By widget; like the failures below, what a card has said once it doesn't say again in the list. */
const announcedTexts = new Map<string, string>();
const announcedFailures = new Set<string>();

export function deriveWidgetAnnouncement(view: WidgetView, labels: WidgetLabels): string | null {
  switch (view.state) {
    case 'searching':
    case 'solving':
      return labels[view.state] || null;
    case 'reported':
      return labels.reportedTitle || null;
    case 'answered':
      return view.data.title || labels.title || null;
    default:
      return null;
  }
}

/** Speaks each state that a widget reaches, once. */
export function useWidgetAnnouncements(
  view: WidgetView,
  labels: WidgetLabels,
  widgetUuid: string,
): void {
  const text = deriveWidgetAnnouncement(view, labels)?.trim();
  useEffect(() => {
    if (!text || announcedTexts.get(widgetUuid) === text) return;
    if (announcedTexts.size >= REMEMBERED) announcedTexts.clear();
    announcedTexts.set(widgetUuid, text);
    announce(text);
  }, [text, widgetUuid]);
}

/** Speaks each failure of a picture or video, once. */
export function useMediaFailureAnnouncement(failureKey: string, message: string): void {
  useEffect(() => {
    if (announcedFailures.has(failureKey)) return;
    if (announcedFailures.size >= REMEMBERED) announcedFailures.clear();
    announcedFailures.add(failureKey);
    announce(message);
  }, [failureKey, message]);
}
