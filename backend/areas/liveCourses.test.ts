import { startTestBackend, type TestBackend } from '../testBackend';

let backend: TestBackend;
let headers: Record<string, string>;

beforeAll(async () => {
  backend = await startTestBackend();
});
beforeEach(async () => {
  await backend.post('/__dev/reset');
  ({ headers } = await backend.signIn());
});
afterAll(() => backend.close());

type Listed = { id: number; name: string; start_time: string; end_time: string };

const get = async (path: string) =>
  (await fetch(`${backend.origin}/live-course${path}`, { headers })).json();
const idsOf = (lessons: Listed[]) => lessons.map(({ id }) => id);

test('there is always a lesson on, and another about to begin', async () => {
  const { upcoming, completed } = await get('/v3/home/');
  const [first, second]: Listed[] = upcoming;
  const now = Date.now();
  expect(Date.parse(first?.start_time ?? '')).toBeLessThan(now);
  expect(Date.parse(first?.end_time ?? '')).toBeGreaterThan(now);
  expect(Date.parse(second?.start_time ?? '') - now).toBeLessThan(30 * 60_000);
  expect(completed).toHaveLength(10);
});

test('the pages of a search hold every match, one of them twice', async () => {
  const pages = await Promise.all(
    [1, 2, 3].map((page) => get(`/v3/search/?status=past&page=${page}&size=20`)),
  );
  const ids = pages.flatMap(({ results }) => idsOf(results));
  expect(pages.map(({ next }) => Boolean(next))).toEqual([true, true, false]);
  expect(ids).toHaveLength(46);
  expect(new Set(ids).size).toBe(45);

  const found = await get('/v3/search/?q=%C4%B0NTEGRAL&status=upcoming&page=1&size=20');
  expect(found.count).toBeGreaterThan(1);
});

test('weeks lead from one to the next, as far as there is a plan', async () => {
  const present = await get('/v3/week/');
  const next = await get(`/v3/week/?week=${present.next}`);
  expect(next.prev).toBe(present.current);
  expect(present.results).toHaveLength(7);
  expect((await get('/v3/week/?week=99')).error_key).toBe('week_invalid');
});

test('a rating is there when the lesson is read again', async () => {
  const feedback = { rating: 4, comment: null };
  await backend.post('/live-course/v2/4231/feedback/', feedback, headers);
  const lesson = await get('/v3/4231/');
  expect(lesson.feedback).toMatchObject({ ...feedback, session: 4231 });
  expect(lesson.feedback.rated_at).toMatch(/\+03:00$/);
  expect(idsOf(lesson.related_sessions)).toEqual([4201, 4213, 4216]);
});
