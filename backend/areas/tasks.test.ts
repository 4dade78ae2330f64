import { startTestBackend, type TestBackend } from '../testBackend';

let backend: TestBackend;
let headers: Record<string, string>;

beforeAll(async () => {
  backend = await startTestBackend();
  headers = (await backend.signIn()).headers;
});
afterAll(() => backend.close());

const get = async (path: string) => (await fetch(`${backend.origin}${path}`, { headers })).json();
const post = async (path: string, body: unknown) =>
  (await backend.post(path, body, headers)).json();

test('the weeks of the coach follow each other, and each lists its own tasks', async () => {
  const present = await get('/counseling/v2/calendar/');
  const next = await get(`/counseling/v2/calendar/${present.next_week}/`);
  expect(next.prev_week).toBe(present.selected_week);
  expect(Date.parse(next.week_start_date) - Date.parse(present.week_end_date)).toBe(86_400_000);
  const tasks: { task_date: string }[] = await get(
    `/counseling/v2/tasks/?week=${next.selected_week}`,
  );
  expect(tasks.length).toBeGreaterThan(0);
  expect(tasks.every(({ task_date: day }) => day >= next.week_start_date)).toBe(true);
  expect((await get('/counseling/v2/calendar/99/')).error_key).toBe('week_invalid');
});

test('the right answer of a homework question is told with the answer, and stays', async () => {
  const path = '/v5/students/homework/891';
  const { questions } = await get(`${path}/`);
  const open = questions.find((one: { is_correct: unknown }) => one.is_correct === null);
  expect(open.correct_option_index).toBeNull();
  const answer = `${path}/questions/${open.position}/answer/`;
  const first = await post(answer, { chosen_option_index: 0 });
  expect(first).toMatchObject({ answered_count: 3, status: 'completed' });
  expect(first.correct_option_index).not.toBeNull();
  const second = await post(answer, { chosen_option_index: 1 });
  expect(second.error_key).toBe('question_already_answered');
});
