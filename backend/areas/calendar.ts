import { refuse } from '../answers';
import { calendarEvents } from '../record/calendar';
import { dayInTurkey } from '../record/countryTime';
import type { Area } from '../world';

const DAY = 86_400_000;

/** Monday and Sunday of the week that holds the day. */
function weekOf(day: string): [first: string, last: string] {
  const noon = Date.parse(`${day}T12:00:00Z`);
  if (Number.isNaN(noon)) return refuse(400, 'week_start_invalid', 'This is no day.');
  const monday = noon - ((new Date(noon).getUTCDay() + 6) % 7) * DAY;
  return [dayInTurkey(0, monday), dayInTurkey(6, monday)];
}

/** Lessons, seminars and coaching sessions by week, in the time of the student's country. */
export const calendar: Area = (api, { records, sessions }) => {
  api.get('/calendar/', (c) => {
    const record = records.of(sessions.accountOf(c));
    const today = dayInTurkey(0);
    const [first, last] = weekOf(c.req.query('week_start') ?? today);
    return c.json({
      week: {
        start: `${first}T00:00:00+03:00`,
        end: `${last}T23:59:59+03:00`,
        is_current: first <= today && today <= last,
      },
      events: calendarEvents(record).filter(
        ({ start }) => first <= start.slice(0, 10) && start.slice(0, 10) <= last,
      ),
    });
  });
};
