import type { Context } from 'hono';
import { maxValue, minValue, nullable, optional, pipe, string } from 'valibot';
import { readBody, refuse, text, wholeNumber } from '../answers';
import { readContent } from '../record/content';
import { dayInTurkey, inTurkey } from '../record/countryTime';
import type { Lesson } from '../record/lessons';
import type { Area } from '../world';

const V3 = '/live-course/v3';
const V2 = '/live-course/v2';

const RAIL_LENGTH = 10;
const DAY = 86_400_000;
/** How far the plan of lessons reaches, counted from the present week. */
const [FIRST_WEEK, LAST_WEEK] = [-9, 4];

const hasEnded = ({ end_time }: Lesson) => Date.parse(end_time) <= Date.now();
const byStart = (one: Lesson, other: Lesson) =>
  Date.parse(one.start_time) - Date.parse(other.start_time);

/** What is over, the last first. */
const pastOf = (lessons: readonly Lesson[]) => lessons.filter(hasEnded).sort(byStart).reverse();
/** What is on now and what is to come, the next first. */
const upcomingOf = (lessons: readonly Lesson[]) =>
  lessons.filter((lesson) => !hasEnded(lesson)).sort(byStart);

const listed = (lesson: Lesson) => ({
  id: lesson.id,
  name: lesson.name,
  cover: lesson.cover,
  type: lesson.type,
  tutor: lesson.tutor,
  start_time: lesson.start_time,
  end_time: lesson.end_time,
  recording_state: lesson.recording_state,
  duration: lesson.duration,
});

const fold = (words: string) => words.toLocaleLowerCase('tr-TR');

const matches = (lesson: Lesson, query: string) =>
  [lesson.name, lesson.tutor?.full_name, lesson.course?.name].some(
    (words) => words && fold(words).includes(fold(query.trim())),
  );

/**
 * One page of a list that has grown by a lesson since its first page was read: the second page
 * begins with the last lesson of the first.
 */
const pageFrom = (page: number, size: number) => Math.max(0, (page - 1) * size - 1);

const thursdayOf = (weeksAhead: number) => {
  const today = new Date(dayInTurkey(0));
  const daysSinceMonday = (today.getUTCDay() + 6) % 7;
  return new Date(today.getTime() + (weeksAhead * 7 + 3 - daysSinceMonday) * DAY);
};

/** A week belongs to the year of its Thursday. */
function weekNumber(weeksAhead: number): number {
  const thursday = thursdayOf(weeksAhead);
  const newYear = Date.UTC(thursday.getUTCFullYear(), 0, 1);
  return Math.floor((thursday.getTime() - newYear) / DAY / 7) + 1;
}

const numberIfPlanned = (weeksAhead: number) =>
  FIRST_WEEK <= weeksAhead && weeksAhead <= LAST_WEEK ? weekNumber(weeksAhead) : null;

function weeksAheadOf(number: string | undefined): number {
  if (number === undefined) return 0;
  for (let ahead = FIRST_WEEK; ahead <= LAST_WEEK; ahead += 1) {
    if (String(weekNumber(ahead)) === number) return ahead;
  }
  return refuse(400, 'week_invalid', 'There is no plan for this week.');
}

function lessonsOfWeek(lessons: readonly Lesson[], weeksAhead: number) {
  const monday = thursdayOf(weeksAhead).getTime() - 3 * DAY;
  const days = Array.from({ length: 7 }, (_, day) =>
    new Date(monday + day * DAY).toISOString().slice(0, 10),
  );
  return {
    start: `${days[0]}T00:00:00+03:00`,
    current: weekNumber(weeksAhead),
    prev: numberIfPlanned(weeksAhead - 1),
    next: numberIfPlanned(weeksAhead + 1),
    results: days.map((day) => ({
      day,
      sessions: lessons
        .filter(({ start_time }) => start_time.startsWith(day))
        .sort(byStart)
        .map(listed),
    })),
  };
}

const meetingPage = `<!doctype html>
<html lang="tr">
<meta name="viewport" content="width=device-width">
<title>Toplantı</title>
<h1>Toplantı</h1>
<p>This page stands for the lesson's meeting.</p>
</html>`;

type Program = { id: number };

/** Live lessons and the programs that they belong to. */
export const liveCourses: Area = (api, { accounts, records, sessions }, doors) => {
  const lessonsOf = (c: Context) => records.of(sessions.accountOf(c)).lessons;
  const oneOf = (lessons: readonly Lesson[], id: string | undefined) =>
    lessons.find((lesson) => String(lesson.id) === id) ??
    refuse(404, 'lesson_not_found', 'There is no such lesson.');
  const programsOf = (c: Context) =>
    lessonsOf(c).length > 0 ? readContent<Program[]>('plan/programs.json') : [];

  api.get(`${V3}/home/`, (c) => {
    const lessons = lessonsOf(c);
    return c.json({
      upcoming: upcomingOf(lessons).slice(0, RAIL_LENGTH).map(listed),
      completed: pastOf(lessons).slice(0, RAIL_LENGTH).map(listed),
    });
  });

  api.get(`${V3}/search/`, (c) => {
    const { q = '', status, page: number = '1', size: length = '20' } = c.req.query();
    const [page, size] = [Number(number), Number(length)];
    const lessons = lessonsOf(c).filter((lesson) => matches(lesson, q));
    const found = [
      ...(status === 'past' ? [] : upcomingOf(lessons)),
      ...(status === 'upcoming' ? [] : pastOf(lessons)),
    ];
    const end = pageFrom(page, size) + size;
    const next = new URL(c.req.url);
    next.searchParams.set('page', String(page + 1));
    return c.json({
      count: found.length,
      next: end < found.length ? next.href : null,
      results: found.slice(pageFrom(page, size), end).map(listed),
    });
  });

  api.get(`${V3}/week/`, (c) =>
    c.json(lessonsOfWeek(lessonsOf(c), weeksAheadOf(c.req.query('week')))),
  );

  api.get(`${V3}/:id/`, (c) => {
    const lessons = lessonsOf(c);
    const lesson = oneOf(lessons, c.req.param('id'));
    const related = lessons.filter(({ id }) => lesson.related_sessions.includes(id));
    return c.json({ ...lesson, related_sessions: related.map(listed) });
  });

  api.get(`${V2}/programs/`, (c) => c.json(programsOf(c)));
  api.get(`${V2}/programs/:id/`, (c) => {
    const program = programsOf(c).find(({ id }) => String(id) === c.req.param('id'));
    return c.json(program ?? refuse(404, 'program_not_found', 'There is no such program.'));
  });

  api.post(`${V2}/:id/registration/`, (c) => {
    const { id } = oneOf(lessonsOf(c), c.req.param('id'));
    return c.json({ join_url: `/files/meetings/${id}` });
  });
  api.get('/files/meetings/:id', (c) => c.html(meetingPage));

  api.post(`${V2}/:id/feedback/`, async (c) => {
    const lesson = oneOf(lessonsOf(c), c.req.param('id'));
    const { rating, comment } = await readBody(c, {
      rating: pipe(wholeNumber, minValue(1), maxValue(5)),
      comment: nullable(string()),
    });
    lesson.feedback = { rating, comment, rated_at: inTurkey(Date.now()), session: lesson.id };
    return c.json(lesson.feedback);
  });

  /** Moves a lesson: it then begins and ends so many seconds from now, and has no recording. */
  doors.post('/live-courses/schedule', async (c) => {
    const body = await readBody(c, {
      lesson: wholeNumber,
      startsIn: wholeNumber,
      endsIn: wholeNumber,
      account: optional(text),
    });
    const { lessons } = records.of(accounts.named(body.account ?? 'student'));
    const inSeconds = (seconds: number) => inTurkey(Date.now() + seconds * 1000);
    Object.assign(oneOf(lessons, String(body.lesson)), {
      start_time: inSeconds(body.startsIn),
      end_time: inSeconds(body.endsIn),
      recording: null,
      recording_state: null,
      duration: null,
    });
    return c.body(null, 204);
  });
};
