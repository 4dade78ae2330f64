import { refuse } from '../answers';
import type { Area } from '../world';

/** Live lessons. */
export const liveCourses: Area = (api, { records, sessions }) => {
  api.post('/live-course/v2/:id/registration/', (c) => {
    const { lessons } = records.of(sessions.accountOf(c));
    const lesson = lessons.find(({ id }) => String(id) === c.req.param('id'));
    if (!lesson) return refuse(404, 'lesson_not_found', 'There is no such lesson.');
    return c.json({ join_url: `https://zoom.tovrin.test/j/${lesson.id}` });
  });
};
