import { isCoachingEvent } from '@/components/calendar/eventKinds';
import type { CalendarApiEvent } from '@/data/calendar/calendarService';
import { type EventKind, eventKindOf } from '@/data/calendar/eventKind';
import { summaryOutcomeAt } from '@/data/coaching/sessionFormat';
import { parseCountryWallClock } from '@/utils/countryClock';
import { formatDuration, type MaterialKind, materialKind } from '@/utils/lessonFormat';

export type JoinProvider = 'zoom' | 'google-meet' | 'generic';

export interface EventJoin {
  /** Missing for a live lesson, whose address comes with the registration. */
  url?: string;
  provider: JoinProvider;
  /** The address of the account that the meeting lets in. */
  account?: string;
}

export interface EventMaterial {
  name: string;
  url: string;
  kind: MaterialKind;
}

/** An event as its sheet shows it. */
export interface EventSheetData {
  id: string;
  title: string;
  /** Read off the country's clock. */
  start: Date;
  end: Date;
  host?: { name: string; avatarSrc?: string };
  tags: string[];
  description?: string;
  materials: EventMaterial[];
  join?: EventJoin;
  /** Over, with something to look back on. */
  isCompleted: boolean;
  /** Of a lesson that is over; without a length it is still being prepared. */
  recording?: { durationLabel?: string };
  /** Of a coaching session that is over; its text is Markdown. */
  summary?: { text: string } | 'preparing' | 'missing';
}

type Detail = NonNullable<CalendarApiEvent['detail']>;

function toHost(person: Detail['host']): EventSheetData['host'] {
  return person ? { name: person.name, avatarSrc: person.avatar ?? undefined } : undefined;
}

const toProvider = (provider: string | undefined): JoinProvider =>
  provider === 'zoom' || provider === 'google-meet' ? provider : 'generic';

function toJoin({ join }: CalendarApiEvent): EventJoin | undefined {
  if (!join?.url) return undefined;
  return { url: join.url, provider: toProvider(join.provider) };
}

type Describe = (
  event: CalendarApiEvent,
  detail: Detail,
  readAt: number,
) => Partial<EventSheetData>;

const ofLiveLesson: Describe = (event, detail) => {
  const { exam, course, type, program, description, materials, recording } = detail;
  const isCompleted = event.lifecycle_state === 'completed';
  return {
    host: toHost(detail.instructor),
    tags: [...new Set([exam, course, type, program].flatMap((tag) => tag || []))],
    description: description || undefined,
    materials: materials.map(({ name, url }) => ({ name, url, kind: materialKind(name) })),
    join: event.lifecycle_state === 'upcoming' ? { provider: 'zoom' } : undefined,
    isCompleted,
    recording: isCompleted
      ? { durationLabel: recording ? formatDuration(recording.duration) : undefined }
      : undefined,
  };
};

const ofSeminar: Describe = (event, detail) => ({
  host: toHost(detail.host),
  description: detail.description || undefined,
  join: toJoin(event),
});

const ofCoaching: Describe = (event, detail, readAt) => {
  const more: Partial<EventSheetData> = { host: toHost(detail.coach) };
  if (event.lifecycle_state === 'upcoming') {
    const join = toJoin(event);
    more.join = join && { ...join, account: event.join?.account?.email };
  }
  if (event.lifecycle_state === 'completed') {
    const outcome = summaryOutcomeAt(detail.summary, event.end, readAt);
    more.isCompleted = true;
    if (outcome === 'ready') more.summary = detail.summary ? { text: detail.summary } : undefined;
    else more.summary = outcome === 'preparing' ? 'preparing' : 'missing';
  }
  return more;
};

const SHEETS: Record<EventKind, Describe> = {
  'live-lesson': ofLiveLesson,
  'group-guidance': ofSeminar,
  'parent-guidance': ofSeminar,
  coaching: ofCoaching,
};

function moreOf(event: CalendarApiEvent, readAt: number): Partial<EventSheetData> {
  const kind = eventKindOf(event.type);
  return kind && event.detail ? SHEETS[kind](event, event.detail, readAt) : {};
}

interface SheetContext {
  title: string;
  /** When the event was read, in milliseconds since the epoch. */
  readAt: number;
}

/** Null for an event whose times can't be read. */
export function toEventSheetData(
  event: CalendarApiEvent,
  { title, readAt }: SheetContext,
): EventSheetData | null {
  const start = parseCountryWallClock(event.start);
  const end = parseCountryWallClock(event.end);
  if (!start || !end) return null;
  const base = { id: event.id, title, start, end, tags: [], materials: [], isCompleted: false };
  return { ...base, ...moreOf(event, readAt) };
}

export const canCancelCoaching = (event: CalendarApiEvent): boolean =>
  isCoachingEvent(event) && event.capabilities?.cancellable === true;
