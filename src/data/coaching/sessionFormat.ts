import { toDeviceTime } from '@/api/serverClock';
import { localDateFromIso, wallClockTime } from '@/utils/coachingDates';
import { dateFormat } from '@/utils/dateFormat';
import { compact } from '@/utils/jsonObject';
import { formatDuration } from '@/utils/minutesAndSeconds';
import type { CoachingSession, CounselingPerson, SessionSummary } from './counselingRecords';

/** The overview's name for a last session that it could not read. */
export const LAST_SESSION_BLOCK = 'last_session';

/** How often data is read again while the summary of one of its sessions is being prepared. */
export const PREPARING_SUMMARY_POLL_MS = 20_000;
const PREPARING_WINDOW_MS = 3_600_000;

export type SummaryOutcome = 'ready' | 'preparing' | 'none';

export type SessionCoach = { name: string; avatarUrl?: string; initials?: string };

type SessionCard = {
  id: string;
  caption: string;
  summary?: SessionSummary;
  coach?: SessionCoach;
  isRated: boolean;
  rating?: number;
  durationLabel?: string;
  homeworkLabel?: string;
};

export type LastSessionCardData = SessionCard & { label: string };

export type TimelineSession = SessionCard & {
  title: string;
  state: 'default' | 'preparing' | 'noSummary';
};

export const formatSessionDate = (iso: string, localeTag: string): string =>
  dateFormat(localeTag, { day: 'numeric', month: 'long' }).format(localDateFromIso(iso));

export const formatSessionSlot = (start: string, end: string): string =>
  `${wallClockTime(start)} – ${wallClockTime(end)}`;

export const formatSessionDuration = (seconds: number | null): string | undefined =>
  seconds === null || seconds < 0 ? undefined : formatDuration(seconds);

export const formatHomeworkRate = (rate: number | null | undefined): string | undefined =>
  rate == null ? undefined : `%${rate}`;

export function toSessionCoach(coach: CounselingPerson | null): SessionCoach | undefined {
  const name = coach && `${coach.first_name} ${coach.last_name}`.trim();
  return name ? compact({ name, avatarUrl: coach.picture ?? undefined }) : undefined;
}

/** A session without a summary may still get one within the hour after its end. */
export function summaryOutcomeAt(summary: unknown, end: string, now: number): SummaryOutcome {
  if (summary != null) return 'ready';
  return now - toDeviceTime(Date.parse(end)) < PREPARING_WINDOW_MS ? 'preparing' : 'none';
}

type Summarised = Pick<CoachingSession, 'summary' | 'end'>;

export const summaryOutcome = ({ summary, end }: Summarised, now: number): SummaryOutcome =>
  summaryOutcomeAt(summary, end, now);

export const isSummaryPreparing = (session: Summarised, now: number): boolean =>
  summaryOutcome(session, now) === 'preparing';

/**
 * For a query's `refetchInterval`. It looks one interval back, so that the last read comes after the
 * hour is over.
 */
export const summaryPollInterval = (sessions: readonly Summarised[]): number | false =>
  sessions.some((session) => isSummaryPreparing(session, Date.now() - PREPARING_SUMMARY_POLL_MS)) &&
  PREPARING_SUMMARY_POLL_MS;

export const isSessionRatable = ({ evaluable, rating }: CoachingSession): boolean =>
  evaluable && rating === null;

const cardOf = (session: CoachingSession) => ({
  id: String(session.id),
  summary: session.summary ?? undefined,
  coach: toSessionCoach(session.coach),
  rating: session.rating ?? undefined,
  durationLabel: formatSessionDuration(session.duration_seconds),
  homeworkLabel: formatHomeworkRate(session.homework?.rate),
});

export function toLastSessionCardData(
  session: CoachingSession,
  { label, locale }: { label: string; locale: string },
): LastSessionCardData {
  const date = formatSessionDate(session.start, locale);
  return compact({
    ...cardOf(session),
    label,
    caption: `${date} · ${formatSessionSlot(session.start, session.end)}`,
    isRated: session.rating !== null,
  });
}

const SUMMARY_STATES = { ready: 'default', preparing: 'preparing', none: 'noSummary' } as const;

/** What stands where the summary belongs. */
export const summaryStateOf = (session: Summarised, now: number): TimelineSession['state'] =>
  SUMMARY_STATES[summaryOutcome(session, now)];

export function toTimelineSession(
  session: CoachingSession,
  localeTag: string,
  now: number,
): TimelineSession {
  return compact({
    ...cardOf(session),
    title: formatSessionDate(session.start, localeTag),
    caption: formatSessionSlot(session.start, session.end),
    // What can't be rated counts as rated, so that nobody is asked to.
    isRated: session.rating !== null || !session.evaluable,
    state: summaryStateOf(session, now),
  });
}
