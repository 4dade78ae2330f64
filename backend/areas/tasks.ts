import type { Context } from 'hono';
import { array, number, object } from 'valibot';
import { readBody, refuse } from '../answers';
import { dayInTurkey, daysSinceMonday } from '../record/countryTime';
import type { Achievement, Task } from '../record/tasks';
import type { Area } from '../world';

/** The coach's weeks are numbered from the beginning of the season. */
const weeks = { first: 24, present: 29, last: 31 };

const weekInReach = (week: number) => (week >= weeks.first && week <= weeks.last ? week : null);

function weekOf(value = String(weeks.present)) {
  const week = weekInReach(Number(value));
  if (week === null) return refuse(400, 'week_invalid', 'There is no such week.');
  const monday = (week - weeks.present) * 7 - daysSinceMonday();
  return {
    week_start_date: dayInTurkey(monday),
    week_end_date: dayInTurkey(monday + 6),
    selected_week: week,
    current_week: weeks.present,
    prev_week: weekInReach(week - 1),
    next_week: weekInReach(week + 1),
  };
}

/** A wrong answer takes a quarter of a right one away. */
const netOf = (results: { correct: number; incorrect: number }[]) =>
  results.reduce((net, { correct, incorrect }) => net + correct - incorrect / 4, 0);

async function readResult(c: Context, { resource_type: type }: Task): Promise<Achievement> {
  if (type === 1) {
    const counts = { question_count: number(), correct: number(), incorrect: number() };
    return readBody(c, { duration: number(), ...counts });
  }
  if (type === 2) return readBody(c, { duration: number() });
  const path = object({ path: number(), correct: number(), incorrect: number() });
  const { duration, data } = await readBody(c, { duration: number(), data: array(path) });
  return { duration, raw: data, net: netOf(data) };
}

/** The coach's tasks by week. */
export const tasks: Area = (api, { records, sessions }) => {
  const tasksOf = (c: Context) => records.of(sessions.accountOf(c)).tasks;

  for (const path of ['/counseling/v2/calendar/', '/counseling/v2/calendar/:week/']) {
    api.get(path, (c) => {
      sessions.accountOf(c);
      return c.json(weekOf(c.req.param('week')));
    });
  }

  api.get('/counseling/v2/tasks/', (c) => {
    const { week_start_date: first, week_end_date: last } = weekOf(c.req.query('week'));
    return c.json(tasksOf(c).filter(({ task_date: day }) => day >= first && day <= last));
  });

  api.post('/counseling/v2/tasks/:id/complete/', async (c) => {
    const task = tasksOf(c).find(({ id }) => String(id) === c.req.param('id'));
    if (!task) return refuse(404, 'task_not_found', 'There is no such task.');
    if (task.is_disabled || task.resource_type > 3) {
      return refuse(400, 'task_disabled', 'This task takes no result.');
    }
    task.achievement = await readResult(c, task);
    task.is_achieved = true;
    return c.json(task);
  });
};
