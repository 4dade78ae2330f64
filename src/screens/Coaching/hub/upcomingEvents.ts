import {
  accentForType,
  type EventAccent,
  eventTypeLabel,
  resolveEventCaption,
} from '@/components/calendar/eventKinds';
import type { CalendarApiEvent } from '@/data/calendar/calendarService';
import type { CounselingOverview } from '@/data/coaching/counselingRecords';
import { type TranslateFn, toBcp47 } from '@/localization';
import { calendarDay, parseCountryWallClock, toIsoDate } from '@/utils/countryClock';
import { CLOCK_TIME, dateFormat } from '@/utils/dateFormat';
import { type BlockFlags, resolveMissingFace, resolveWaitingFace } from './cardFace';
import type { HubCardFace } from './hubCard';

const DAY_MS = 86_400_000;

export type UpcomingRow = {
  event: CalendarApiEvent;
  color: EventAccent;
  title: string;
  /** Day, time and, unless the title says so, what kind of event it is. */
  subtitle: string;
  /** The event's day in its country, as YYYY-MM-DD. */
  day: string;
};

/**
 * The events in their order of time; one whose times can't be read is left out.
 * @param today midnight of the country's day, where it is known
 */
export function toUpcomingRows(
  events: readonly CalendarApiEvent[],
  today: Date | null,
  t: TranslateFn,
): UpcomingRow[] {
  const localeTag = toBcp47(t.locale);
  const time = dateFormat(localeTag, CLOCK_TIME);

  const dayLabel = (start: Date) => {
    const days = today && Math.round((calendarDay(start).getTime() - today.getTime()) / DAY_MS);
    if (days === 0) return t('v3.coaching.overview.upcoming.day.today');
    if (days === 1) return t('v3.coaching.overview.upcoming.day.tomorrow');
    return dateFormat(localeTag, { day: 'numeric', month: 'short' }).format(start);
  };

  return events
    .flatMap((event) => {
      const start = parseCountryWallClock(event.start);
      const end = parseCountryWallClock(event.end);
      return start && end ? [{ event, start, end }] : [];
    })
    .sort((a, b) => Date.parse(a.event.start) - Date.parse(b.event.start))
    .map(({ event, start, end }) => {
      const kind = eventTypeLabel(event.type, t);
      const title = resolveEventCaption(
        event.title,
        event.type,
        () => kind,
        t('v3.calendar.event.untitled'),
      );
      const subtitle = t('v3.coaching.overview.upcoming.eventMeta', {
        day: dayLabel(start),
        time: `${time.format(start)}–${time.format(end)}`,
        type: !kind || kind === title ? '' : kind,
      });
      return {
        event,
        color: accentForType(event.type),
        title,
        subtitle: subtitle.replace(/[\s·]+$/, ''),
        day: toIsoDate(start),
      };
    });
}

type UpcomingInput = BlockFlags & {
  upcoming: CounselingOverview['upcoming'];
  today: Date | null;
  t: TranslateFn;
};

export type UpcomingEventsCardState = HubCardFace & { events: UpcomingRow[] };

export function resolveUpcomingEventsCardState({
  upcoming,
  today,
  t,
  ...flags
}: UpcomingInput): UpcomingEventsCardState {
  const waiting = resolveWaitingFace(flags);
  if (waiting) return { ...waiting, events: [] };
  if (!upcoming) return { ...resolveMissingFace('upcoming', flags), events: [] };
  const events = toUpcomingRows(upcoming.events, today, t);
  return { state: events.length > 0 ? 'default' : 'empty', events };
}
