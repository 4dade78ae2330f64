import { startTestBackend, type TestBackend } from '../../testBackend';

let backend: TestBackend;
let headers: Record<string, string>;

beforeAll(async () => {
  backend = await startTestBackend();
});
beforeEach(async () => {
  await backend.post('/__dev/reset');
  headers = (await backend.signIn()).headers;
});
afterAll(() => backend.close());

const get = async (path: string) => (await fetch(`${backend.origin}${path}`, { headers })).json();
const post = (path: string, body: unknown) => backend.post(path, body, headers);

const overview = () => get('/counseling/v3/overview/');

test('a booked session takes its week, and giving it up frees the week', async () => {
  const { coach } = await overview();
  const relation = `/counseling/v2/relation/${coach.relation_uuid}`;
  const slots = async (week: string) => get(`${relation}/counselor-slots/?week=${week}`);
  type Week = { dates: { times: string[] }[]; next_week: string | null; session: unknown };
  const timesOf = ({ dates }: Week) => dates.flatMap(({ times }) => times);

  const week: Week = await slots('31');
  const [start = '', other = ''] = timesOf(week);
  await backend.post('/__dev/coaching/taken', { start });
  expect(timesOf(await slots('31'))).not.toContain(start);
  const taken = await post(`${relation}/book/`, { start_date: start });
  expect((await taken.json()).error_key).toBe('slot_taken');

  const booked = await (await post(`${relation}/book/`, { start_date: other })).json();
  expect(booked).toMatchObject({ start: other, type: 'coaching' });
  const { events } = await get(`/calendar/?week_start=${other.slice(0, 10)}`);
  expect(events.map(({ id }: { id: string }) => id)).toContain(booked.id);
  const full: Week = await slots('31');
  expect([full.session === null, timesOf(full)]).toEqual([false, []]);

  const pk = booked.id.split(':')[1];
  expect((await post(`/counseling/v2/sessions/${pk}/cancel/`, {})).status).toBe(204);
  expect(timesOf(await slots('31'))).toContain(other);
});

test('a message is stored once, however often it is sent', async () => {
  const path = '/api/coaching/v1/student/conversation';
  const message = { client_uuid: 'a-1', message: 'Merhaba' };
  const [first, again] = await Promise.all([1, 2].map(() => post(`${path}/messages`, message)));
  expect(await first?.json()).toEqual(await again?.json());

  const newest = await get(`${path}/messages?limit=2`);
  const older = await get(`${path}/messages?limit=2&cursor=${newest.next_cursor}`);
  const ids = [...older.results, ...newest.results].map(({ id }) => id);
  expect(ids).toEqual([...new Set(ids)].sort());

  const refused = await post(`${path}/messages`, {
    client_uuid: 'a-2',
    attachments: [{ s3_key: 'nowhere' }],
  });
  expect(refused.status).toBe(422);
});

test('what has been read is read everywhere', async () => {
  const path = '/api/coaching/v1/student/conversation';
  const { id } = await (await backend.post('/__dev/coaching/message', { text: 'Selam' })).json();
  const unread = async () => [
    (await get(path)).unread_count,
    (await overview()).coach.unread_message_count,
  ];
  expect(await unread()).toEqual([3, 3]);
  await post(`${path}/mark_read`, { up_to_message_id: id - 1 });
  expect(await unread()).toEqual([1, 1]);
  await post(`${path}/mark_read`, { up_to_message_id: id });
  expect(await unread()).toEqual([0, 0]);
});
