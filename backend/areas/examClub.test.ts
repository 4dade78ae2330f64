import { startTestBackend, type TestBackend } from '../testBackend';

const CLUB = '/learning/api/v2/learner/mocktests';

let backend: TestBackend;
let headers: Record<string, string>;
beforeAll(async () => {
  backend = await startTestBackend();
  headers = (await backend.signIn()).headers;
});
afterAll(() => backend.close());

async function get(path: string) {
  return (await fetch(`${backend.origin}${CLUB}${path}`, { headers })).json();
}
const post = (path: string, body: unknown) => backend.post(`${CLUB}${path}`, body, headers);

type Sheet = { sections: { questions: { order: number }[] }[]; submitted: boolean };

const answersTo = (sheet: Sheet, choice: number | null) =>
  sheet.sections.flatMap(({ questions }) =>
    questions.map(({ order }) => ({ order, selected_choice: choice })),
  );

test('answers that were sent show in the lists, on the sheet and in the result', async () => {
  const body = { method: 'digital', answers: answersTo(await get('/6106/sheet/'), null) };
  const sent = await post('/6106/submit/', body);
  expect(await sent.json()).toEqual({ result: { state: 'ready' } });

  expect(await get('/6106/sheet/')).toMatchObject({ submitted: true });
  expect(await get('/sets/')).toContainEqual(
    expect.objectContaining({ id: 201, applied_count: 5, test_count: 6 }),
  );
  expect((await get('/completed/?limit=5'))[0]).toMatchObject({ id: 6106, net: 0 });
  expect(await get('/6106/result/')).toMatchObject({
    net: 0,
    net_comparison: { previous: 77, direction: 'down', delta: -77 },
    sections: [{ unanswered: 40 }, { unanswered: 20 }, { unanswered: 40 }, { unanswered: 20 }],
  });
  expect((await post('/6106/submit/', body)).status).toBe(400);
});

test('a result that failed comes when the answers are sent again', async () => {
  expect(await get('/6402/result/')).toMatchObject({ state: 'failed' });
  await post('/6402/submit/', { method: 'digital', answers: [] });
  expect(await get('/6402/result/')).toMatchObject({ state: 'ready', is_subject_test: true });
});

test('a photographed sheet is read with two questions marked twice', async () => {
  const photo = { optical_file: 'data:image/jpeg;base64,AAAA' };
  const sections: { questions: { selected_choice: number[] }[] }[] = await (
    await post('/6105/read/', photo)
  ).json();
  const marks = sections.flatMap(({ questions }) => questions.map((one) => one.selected_choice));
  expect(marks).toHaveLength(120);
  expect(marks.filter(({ length }) => length === 2)).toHaveLength(2);
  expect((await post('/6404/read/', photo)).status).toBe(400);
});
