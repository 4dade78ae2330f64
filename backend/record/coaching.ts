import type { Named } from '../countries';
import { readContent } from './content';
import { dayInTurkey } from './countryTime';

type Person = { first_name: string; last_name: string; picture: string | null };

export type Coach = Person & {
  id: number;
  major: string | null;
  relation_uuid: string;
  about_me: string | null;
  university: Named | null;
};

export type Onboarding = {
  tasks: { key: string; is_completed: boolean }[];
  google_account: { user_email: string } | null;
  recording_permission: { value: number } | null;
};

/** A session that is over. */
export type Session = {
  id: number;
  start: string;
  end: string;
  coach: Person;
  summary: unknown;
  rating: number | null;
  evaluable: boolean;
  duration_seconds: number | null;
  homework: { rate: number } | null;
};

/** A session to come, as the calendar lists it. */
export type Appointment = {
  id: `counseling:${number}`;
  type: 'coaching';
  title: string | null;
  start: string;
  end: string;
  detail: { coach: { name: string; avatar: string | null }; summary: null };
  join: { url: string; provider: string; account: { email: string } | null };
  capabilities: { cancellable: boolean };
};

export type Note = {
  id: number;
  title: string;
  body: string;
  modified_at: string;
  author: Person;
};

export type Resource = {
  id: number;
  name: string;
  publisher_name: string | null;
  publisher_logo: string | null;
  lesson: string | null;
  is_added: boolean;
  units: { id: number; name: string; done: boolean }[];
};

export type CoachMessagePart =
  | { type: 'text'; text: string }
  | {
      type: 'attachment';
      url: string;
      mime_type: string | null;
      file_name: string | null;
      size_bytes: number | null;
    };

export type CoachMessage = {
  id: number;
  sender: 'student' | 'coach';
  created_at: string;
  message: string | null;
  contents?: CoachMessagePart[];
};

export type Coaching = {
  coach: Coach | null;
  onboarding: Onboarding;
  /** Newest first. */
  sessions: Session[];
  appointments: Appointment[];
  /** Days of sessions that were cancelled on the day itself: they count as held. */
  spentDays: string[];
  /** Starts that others have booked. */
  takenTimes: string[];
  notes: Note[];
  resources: Resource[];
  /** Oldest first. */
  messages: CoachMessage[];
  unreadCount: number;
  progress: { season: unknown; attendance: unknown; homework: unknown } | null;
};

const newOnboarding = (): Onboarding => ({
  tasks: [
    { key: 'google_account', is_completed: false },
    { key: 'recording_permission', is_completed: false },
  ],
  google_account: null,
  recording_permission: null,
});

/** The coach who is there for everybody. */
export const readCoach = () => readContent<{ coach: Coach }>('plan/coaching.json').coach;

const resources = () => readContent<Resource[]>('plan/resources.json');

/** A student who has not begun with coaching. */
export const coachingBefore = (): Coaching => ({
  coach: null,
  onboarding: newOnboarding(),
  sessions: [],
  appointments: [],
  spentDays: [],
  takenTimes: [],
  notes: [],
  resources: resources().map((resource) => ({
    ...resource,
    is_added: false,
    units: resource.units.map((unit) => ({ ...unit, done: false })),
  })),
  messages: [],
  unreadCount: 0,
  progress: null,
});

/** The season of a student who begins today. */
export function progressAtStart(): NonNullable<Coaching['progress']> {
  const weeks = 38;
  const segments = Array.from({ length: weeks }, (_, index) => ({
    week: index + 1,
    status: 'unused',
  }));
  return {
    season: {
      start: dayInTurkey(0),
      end: dayInTurkey(weeks * 7 - 1),
      total_weeks: weeks,
      elapsed_weeks: 0,
      remaining_weeks: weeks,
    },
    attendance: { rate: 0, elapsed_weeks: 0, attended_weeks: 0, segments },
    homework: { rate: null, assigned: 0, completed: 0, segments },
  };
}

const ROUNDED = { startsOn: 5 };

/** A student who has talked with their coach every week since the summer. */
export function coachingOfTheYear(): Coaching {
  const { messages, unread_count } = readContent<{
    messages: CoachMessage[];
    unread_count: number;
  }>('plan/messages.json');
  const { coaching_sessions: appointments } = readContent<{ coaching_sessions: Appointment[] }>(
    'plan/calendar.json',
    ROUNDED,
  );
  const { season, attendance, homework } =
    readContent<NonNullable<Coaching['progress']>>('plan/season.json');
  return {
    coach: readCoach(),
    onboarding: readContent<{ onboarding: Onboarding }>('plan/coaching.json').onboarding,
    sessions: readContent<Session[]>('plan/sessions.json', ROUNDED),
    appointments,
    spentDays: [],
    takenTimes: [],
    notes: readContent<Note[]>('plan/notes.json', { startsOn: 1 }),
    resources: resources(),
    messages,
    unreadCount: unread_count,
    progress: { season, attendance, homework },
  };
}
