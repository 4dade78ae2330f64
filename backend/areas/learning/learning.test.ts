import { startTestBackend, type TestBackend } from '../../testBackend';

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

const base = '/learning/api/v2/learner';
const read = async (path: string) =>
  (await fetch(`${backend.origin}${base}/${path}/`, { headers })).json();
async function write(path: string, body: object) {
  const answer = await backend.post(`${base}/${path}/`, body, headers);
  return { status: answer.status, body: await answer.json() };
}

test('a watched lesson counts in its concept, and never becomes less', async () => {
  expect(await write('video/910541/progress', { progress: 75 })).toMatchObject({ status: 200 });
  expect((await write('video/910541/progress', { progress: 10 })).body).toEqual({ progress: 75 });
  const [, , , concept] = await read('module/4105/sections');
  expect(concept).toMatchObject({ id: 41054, progress: 25 });

  await write('video/910541/progress', { progress: 100 });
  expect((await read('component/410541')).instance.is_completed).toBe(true);
});

test('a finished assessment shows in the list and in the evaluation, and takes no more answers', async () => {
  const [, assessment] = await read('module/4105/assessments');
  const [, second, third] = assessment.questions;
  const answer = (question_id: number, choice: number | null) =>
    write(`test/${assessment.id}/answer`, { question_id, choice });

  expect((await answer(second.id, second.correct_choice)).body).toMatchObject({
    is_correct: true,
    progress: 67,
  });
  expect((await answer(1, 2)).status).toBe(400);
  await answer(third.id, null);

  const { body } = await write(`test/${assessment.id}/complete`, {});
  expect(body.stats).toMatchObject({ unanswered: 1 });
  expect((await write(`test/${assessment.id}/complete`, {})).body).toEqual(body);
  expect(await answer(second.id, 1)).toMatchObject({
    status: 409,
    body: { error_key: 'attempt_finished', data: body },
  });
  expect((await read('module/4105/assessments'))[1].state).toBe('completed');
  expect(await read('module/4105/assessments/evaluation')).toMatchObject({
    tests_completed: 2,
    last_completed_at: body.finished_at,
    totals: { questions: 6 },
  });
});
