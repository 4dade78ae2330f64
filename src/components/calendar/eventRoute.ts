import type { Href } from 'expo-router';
import type { CalendarApiEvent } from '@/data/calendar/calendarService';
import { eventKindOf } from '@/data/calendar/eventKind';
import { compact } from '@/utils/jsonObject';
import { routeParams } from '@/utils/routeParams';

/** The tab from which an event is opened: its lesson opens there too. */
export type EventHost = 'calendar' | 'coach';

/**
 * The address of an event's sheet; nothing for an event that has none.
 * @param weekStart a day of the week in which the sheet finds the event; the present week without
 */
export function eventDetailHref(
  event: Pick<CalendarApiEvent, 'id' | 'type'>,
  weekStart?: string,
  host?: EventHost,
): Href | undefined {
  if (!eventKindOf(event.type)) return undefined;
  const params = routeParams({ id: event.id, weekStart: weekStart || undefined, host });
  return { pathname: '/calendar-event/[id]', params: compact(params) };
}
