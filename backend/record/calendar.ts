import type { Appointment, Coaching, Session } from './coaching';
import { readContent } from './content';
import type { Lesson } from './lessons';

/** A talk for students or parents. */
export type Seminar = {
  id: string;
  type: 'group-guidance' | 'parent-guidance';
  title: string | null;
  start: string;
  end: string;
  detail: unknown;
  join: { url: string; provider: string } | null;
};

export const seminarsOfTheYear = () =>
  readContent<{ seminars: Seminar[] }>('plan/calendar.json').seminars;

type Event = Pick<Seminar, 'title' | 'start' | 'end'> & { id: string; type: string };

const lessonEvent = (lesson: Lesson) => ({
  id: `live-course:${lesson.id}`,
  type: 'live-lesson',
  title: lesson.name,
  start: lesson.start_time,
  end: lesson.end_time,
  detail: {
    instructor: lesson.tutor && { name: lesson.tutor.full_name, avatar: lesson.tutor.picture },
    exam: lesson.exam,
    course: lesson.course?.name,
    type: lesson.type,
    program: lesson.programs[0]?.title,
    description: lesson.description,
    materials: lesson.materials.map(({ name, file }) => ({ name, url: file })),
    recording: lesson.recording && { duration: lesson.recording.duration },
  },
});

type Block = { type: 'paragraph'; text: string } | { type: 'list'; items: string[] };

/** The calendar has every summary as one text. */
const summaryText = (summary: unknown) =>
  Array.isArray(summary)
    ? (summary as Block[])
        .map((block) =>
          block.type === 'list' ? block.items.map((item) => `- ${item}`).join('\n') : block.text,
        )
        .join('\n\n')
    : summary;

const pastSessionEvent = ({ id, start, end, coach, summary }: Session) => ({
  id: `counseling:${id}`,
  type: 'coaching',
  title: null,
  start,
  end,
  detail: {
    coach: { name: `${coach.first_name} ${coach.last_name}`, avatar: coach.picture },
    summary: summaryText(summary),
  },
  capabilities: { cancellable: false },
});

const byStart = (one: { start: string }, other: { start: string }) =>
  one.start.localeCompare(other.start);

interface Dated {
  lessons: readonly Lesson[];
  seminars: readonly Seminar[];
  coaching: Coaching;
}

/** All that has a place in the student's calendar, in the order of time. */
export function calendarEvents({ lessons, seminars, coaching }: Dated) {
  const now = Date.now();
  const withState = <Kind extends Event | Appointment>(event: Kind) => ({
    ...event,
    lifecycle_state: Date.parse(event.end) < now ? 'completed' : 'upcoming',
  });
  return [
    ...lessons.map(lessonEvent).map(withState),
    ...seminars.map(withState),
    ...coaching.sessions.map(pastSessionEvent).map(withState),
    ...coaching.appointments.map(withState),
  ].sort(byStart);
}
