import type { CalendarApiEvent } from '@/data/calendar/calendarService';
import { type EventKind, eventKindOf } from '@/data/calendar/eventKind';
import type { TranslateFn, TranslationKey } from '@/localization';
import { parseCountryWallClock } from '@/utils/countryClock';

/** The colour that an event wears. */
export type EventAccent = 'lesson' | 'exam' | 'school' | 'coaching' | 'seminar';

/** An event on the time grid. Its times are read off the country's clock. */
export interface CalendarEvent {
  id: string;
  start: Date;
  end: Date;
  title: string;
  color: EventAccent;
  subtitle?: string;
}

const ACCENTS: Record<EventKind, EventAccent> = {
  coaching: 'coaching',
  'group-guidance': 'seminar',
  'parent-guidance': 'seminar',
  'live-lesson': 'lesson',
};
export const TYPE_ACCENT: ReadonlyMap<string, EventAccent> = new Map(Object.entries(ACCENTS));

export const FALLBACK_ACCENT: EventAccent = 'lesson';

export const accentForType = (type: string): EventAccent =>
  TYPE_ACCENT.get(type) ?? FALLBACK_ACCENT;

type Typed = Pick<CalendarApiEvent, 'type'>;

export const isLiveLessonEvent = ({ type }: Typed) => type === 'live-lesson';
export const isCoachingEvent = ({ type }: Typed) => type === 'coaching';
export const isSeminarEvent = ({ type }: Typed) =>
  type === 'group-guidance' || type === 'parent-guidance';

/** Live lessons have a title of their own. */
const LABELS: Record<EventKind, TranslationKey | null> = {
  coaching: 'v3.coaching.overview.upcoming.eventType.coaching',
  'group-guidance': 'v3.coaching.overview.upcoming.eventType.studentSeminar',
  'parent-guidance': 'v3.coaching.overview.upcoming.eventType.parentSeminar',
  'live-lesson': null,
};

/** What kind of event it is, in words. */
export function eventTypeLabel(type: string, t: TranslateFn): string | undefined {
  const kind = eventKindOf(type);
  const label = kind && LABELS[kind];
  return label ? t(label) : undefined;
}

type TypeLabel = (type: string) => string | null | undefined;

export const resolveEventCaption = (
  title: string | null | undefined,
  type: string,
  typeLabel: TypeLabel,
  fallbackTitle: string,
): string => title ?? typeLabel(type) ?? fallbackTitle;

/** What the time grid can place; an event without readable times is left out. */
export function toCalendarEvents(
  events: readonly CalendarApiEvent[],
  fallbackTitle: string,
  typeLabel: TypeLabel,
): CalendarEvent[] {
  return events.flatMap(({ id, type, title, ...times }) => {
    const start = parseCountryWallClock(times.start);
    const end = parseCountryWallClock(times.end);
    if (!start || !end) return [];
    const caption = resolveEventCaption(title, type, typeLabel, fallbackTitle);
    return [{ id, start, end, title: caption, color: accentForType(type) }];
  });
}
