import { calendarEvents } from '../../record/calendar';
import type { Coaching } from '../../record/coaching';
import { dayInTurkey } from '../../record/countryTime';
import type { Task } from '../../record/tasks';
import type { Area } from '../../world';
import { isOnboarded } from './onboarding';

const SHOWN = 5;
const TASKS_SHOWN = 10;

const shelfOf = ({ resources }: Coaching) => {
  const shelf = resources.filter(({ is_added }) => is_added);
  return shelf.length > 0 ? { items: shelf.slice(0, SHOWN), total_count: shelf.length } : null;
};

const listed = (task: Task) => ({
  id: task.id,
  task_date: task.task_date,
  subject: task.educational_subject_item ?? task.schema_item ?? null,
  unit: task.educational_unit_item,
  course: task.educational_course_item,
  resource: task.resource,
});

function openTasks(tasks: readonly Task[]) {
  const today = dayInTurkey(0);
  const open = tasks.filter((task) => !task.is_achieved && task.task_date >= today);
  return { items: open.slice(0, TASKS_SHOWN).map(listed), total_open: open.length };
}

/** What the hub shows at a glance; each block is null while there is nothing to show. */
export const overview: Area = (api, { records, sessions }) => {
  api.get('/counseling/v3/overview/', (c) => {
    const record = records.of(sessions.accountOf(c));
    const { coaching } = record;
    const events = calendarEvents(record).filter((event) => event.lifecycle_state === 'upcoming');
    return c.json({
      onboarding_completed: isOnboarded(coaching),
      coach: coaching.coach && {
        ...coaching.coach,
        unread_message_count: coaching.unreadCount,
      },
      upcoming: events.length > 0 ? { events: events.slice(0, SHOWN) } : null,
      tasks: openTasks(record.tasks),
      last_session: coaching.sessions[0] ?? null,
      resources: shelfOf(coaching),
      season: null,
      attendance: null,
      homework: null,
      ...coaching.progress,
      unavailable: [],
    });
  });
};
