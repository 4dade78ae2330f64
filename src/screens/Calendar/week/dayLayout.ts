import type { CalendarEvent } from '@/components/calendar/eventKinds';
import { dayKey } from '@/utils/countryClock';

/** An event with its place on a day: hours since midnight, and a column beside those it overlaps. */
export interface PositionedEvent extends CalendarEvent {
  startHour: number;
  endHour: number;
  col: number;
  /** How many columns share the width at that time. */
  cols: number;
}

const hourOf = (date: Date): number => date.getHours() + date.getMinutes() / 60;

/** An event that goes on after midnight fills its first day to the bottom. */
export const eventEndHour = ({ start, end }: Pick<CalendarEvent, 'start' | 'end'>): number =>
  dayKey(end) > dayKey(start) ? 24 : hourOf(end);

/** Events that hang together in time, in the columns that they take. */
interface Cluster {
  end: number;
  members: PositionedEvent[];
}

function firstFreeColumn(members: readonly PositionedEvent[], event: PositionedEvent): number {
  const taken = new Set(
    members
      .filter(({ startHour, endHour }) => startHour < event.endHour && endHour > event.startHour)
      .map(({ col }) => col),
  );
  let column = 0;
  while (taken.has(column)) column += 1;
  return column;
}

/** Puts events side by side where they overlap. */
export function layoutDayEvents(events: readonly PositionedEvent[]): PositionedEvent[] {
  const sorted = [...events].sort(
    (one, other) => one.startHour - other.startHour || one.endHour - other.endHour,
  );
  const clusters: Cluster[] = [];
  for (const event of sorted) {
    let cluster = clusters.at(-1);
    if (!cluster || event.startHour >= cluster.end) {
      cluster = { end: event.endHour, members: [] };
      clusters.push(cluster);
    }
    cluster.members.push({ ...event, col: firstFreeColumn(cluster.members, event) });
    cluster.end = Math.max(cluster.end, event.endHour);
  }
  return clusters.flatMap(({ members }) => {
    const cols = 1 + Math.max(...members.map(({ col }) => col));
    return members.map((member) => ({ ...member, cols }));
  });
}

/** The events that begin on a day, in place; those without a length are left out. */
export function eventsOfDay(events: readonly CalendarEvent[], day: string): PositionedEvent[] {
  const positioned = events
    .filter(({ start }) => dayKey(start) === day)
    .map((event) => ({
      ...event,
      startHour: hourOf(event.start),
      endHour: eventEndHour(event),
      col: 0,
      cols: 1,
    }));
  return layoutDayEvents(positioned.filter(({ startHour, endHour }) => endHour > startHour));
}
