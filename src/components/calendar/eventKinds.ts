import type { CalendarApiEvent } from '@/data/calendar/calendarService';
import type { TranslateFn } from '@/localization';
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

export const TYPE_ACCENT: ReadonlyMap<string, EventAccent> = new Map([
  ['coaching', 'coaching'],
  ['group-guidance', 'seminar'],
  ['parent-guidance', 'seminar'],
  ['live-lesson', 'lesson'],
]);

export const FALLBACK_ACCENT: EventAccent = 'lesson';

export const accentForType = (type: string): EventAccent =>
  TYPE_ACCENT.get(type) ?? FALLBACK_ACCENT;

type Typed = Pick<CalendarApiEvent, 'type'>;

export const isLiveLessonEvent = ({ type }: Typed) => type === 'live-lesson';
export const isCoachingEvent = ({ type }: Typed) => type === 'coaching';
export const isSeminarEvent = ({ type }: Typed) =>
  type === 'group-guidance' || type === 'parent-guidance';

/** What kind of event it is, in words; live lessons have a title of their own. */
export function eventTypeLabel(type: string, t: TranslateFn): string | undefined {
  switch (type) {
    case 'coaching':
      return t('v3.coaching.overview.upcoming.eventType.coaching');
    case 'group-guidance':
      return t('v3.coaching.overview.upcoming.eventType.studentSeminar');
    case 'parent-guidance':
      return t('v3.coaching.overview.upcoming.eventType.parentSeminar');
    default:
      return undefined;
  }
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
