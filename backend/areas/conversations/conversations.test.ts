/*
 * Tests the conversation routes over HTTP and a socket, against one backend that is started once.
 * Before each test the state is reset, the pace is set and a new sign-in fills `headers` and
 * `token`; the helpers read these, so they work only from within a test. Answers arrive after the
 * request that caused them, which is why the tests poll the thread or listen on the socket.
 */
import { randomUUID } from 'node:crypto';
import { inflateSync } from 'node:zlib';
import type { Message } from '../../record/conversations';
import { startTestBackend, type TestBackend } from '../../testBackend';

let backend: TestBackend;
let headers: Record<string, string>;
let token: string;

beforeAll(async () => {
  backend = await startTestBackend();
});
beforeEach(async () => {
  await backend.post('/__dev/reset');
  await backend.post('/__dev/pace', { speed: 1000 });
  const session = await backend.signIn();
  headers = session.headers;
  token = session.tokens.access_token;
});
afterAll(() => backend.close());

const api = '/api/vyo/v2/conversations';
const get = async (path: string) =>
  (await fetch(`${backend.origin}${api}${path}`, { headers })).json();
const send = (path: string, body: unknown) => backend.post(`${api}${path}`, body, headers);
const uuidsOf = (rows: { uuid: string }[]) => rows.map(({ uuid }) => uuid);

const create = (uuid: string, message: unknown) =>
  send('', { uuid, agent_identifier: 'vyo_chat', message });

/**
 * Asks again every 10 ms until the thread has at least `count` messages. It has no limit of its
 * own, so an answer that never comes ends in the timeout of the test runner.
 */
async function answerTo(conversation: string, count: number): Promise<Message[]> {
  for (;;) {
    const { results } = await get(`/${conversation}/messages`);
    if (results.length >= count) return results;
    await new Promise((resolve) => setTimeout(resolve, 10));
  }
}

test('every conversation is on one page, also when the list moves between two reads', async () => {
  const all = uuidsOf((await get('?limit=100')).results);
  const first = await get('?limit=25');
  await create(randomUUID(), { uuid: randomUUID(), text: 'Merhaba' });
  // Index 30 lies beyond the first page of 25, so this row leaves the list before it would be
  // read, while the new conversation joins the list.
  await send(`/${all[30]}/archive`, {});
  const second = await get(`?limit=25&cursor=${first.next_cursor}`);
  const third = await get(`?limit=25&cursor=${second.next_cursor}`);

  const read = [first, second, third].flatMap(({ results }) => uuidsOf(results));
  // Neither change may shift the pages: no old row is doubled or skipped, the archived one is
  // gone, and the one created midway doesn't appear.
  expect(read).toEqual(all.filter((uuid) => uuid !== all[30]));
  expect(third.next_cursor).toBeNull();
});

test('a thread is read from its end, each page from its oldest message', async () => {
  const { uuid } = await (await backend.post('/__dev/thread', { messages: 50 })).json();
  const whole = uuidsOf((await get(`/${uuid}/messages?limit=50`)).results);

  // Of 50 messages this takes the newest 20. The remaining 30 fit into the next limit of 40, so
  // the second cursor is null, and the older page has to go in front to restore the order.
  const newest = await get(`/${uuid}/messages?limit=20`);
  const older = await get(`/${uuid}/messages?limit=40&cursor=${newest.next_cursor}`);
  expect([...uuidsOf(older.results), ...uuidsOf(newest.results)]).toEqual(whole);
  expect(older.next_cursor).toBeNull();
});

// An undefined title means that nothing may be found. `TUREV` has to match in spite of case and
// dots, and `%24%26` is `$&`, which has a meaning in replacement strings but must be searched for
// literally.
test.each([
  ['q=TUREV', 'Türevle En Büyük Alanı Bulma'],
  ['q=ışık%20hızı', undefined],
  ['q=dirençlerle%20ALIŞTIRMA', 'Paralel Dirençlerle Alıştırma'],
  ['q=%24%26', '"$&" ve $1 Ne İşe Yarar?'],
  ['tags=18&category=other&folder_id=304', undefined],
  ['archived=true&q=fermani', 'Tanzimat ve Islahat Fermanı'],
])('%s finds %s', async (query, title) => {
  const { results } = await get(`?limit=100&${query}`);
  const titles = results.map((row: { title: string }) => row.title);
  if (title) expect(titles).toContain(title);
  else expect(titles).toEqual([]);
});

test('a message that is sent twice is kept and answered once', async () => {
  const [conversation, first, second] = [randomUUID(), randomUUID(), randomUUID()];
  const message = { uuid: first, text: 'Limit nedir?' };
  // Both requests are under way at once, so the second can arrive before the first is finished;
  // the repeats further down come one after the other.
  await Promise.all([create(conversation, message), create(conversation, message)]);
  await answerTo(conversation, 2);

  const more = { uuid: second, text: 'Peki türev?', attachments: [] };
  await send(`/${conversation}/send_message`, more);
  await send(`/${conversation}/send_message`, more);
  const said = await answerTo(conversation, 4);
  // Gives a surplus answer time to arrive, as it would then show in the comparison with what was
  // read before.
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect((await get(`/${conversation}/messages`)).results).toEqual(said);
  expect(said.map(({ sender }) => sender)).toEqual(['student', 'vyo', 'student', 'vyo']);
});

test('an answer comes word by word, in every encoding, with all its letters', async () => {
  const socket = backend.connect(token);
  // Waits for the connection before anything is sent, so that the first frames aren't missed.
  await new Promise((resolve) => socket.once('open', resolve));
  const encodings = new Set<string>();
  const actions: string[] = [];
  let streamed = '';
  let answer: Message | undefined;
  const finished = new Promise<Message>((resolve) => {
    socket.on('message', (data) => {
      const frame = String(data);
      const bytes = Buffer.from(frame, 'base64');
      // Plain JSON shows by its brace; the other frames are base64. A decoded first byte of 0x78
      // is the usual start of a zlib stream and can't be mistaken for JSON, whose brace is 0x7b.
      const encoding = frame.startsWith('{') ? 'json' : bytes[0] === 0x78 ? 'zlib' : 'base64';
      encodings.add(encoding);
      const decode = { json: () => frame, zlib: () => inflateSync(bytes), base64: () => bytes };
      const [{ action, payload }] = JSON.parse(String(decode[encoding]())).messages;
      if (payload.chunk) streamed += payload.chunk;
      else actions.push(action.replace('conversation_', ''));
      if (payload.sender === 'vyo') answer = payload;
      // Waits for the update after Vyo's message rather than for the message itself, so that the
      // last `updated` is already in `actions` when the test goes on.
      if (answer && action === 'conversation_updated') resolve(answer);
    });
  });

  const text = 'Ağaç, şölen, ılık, İğde ve çiğ: $x^2$';
  await backend.post('/__dev/answer', { text });
  await create(randomUUID(), { uuid: randomUUID(), text: 'Merhaba' });
  expect((await finished).contents).toEqual([{ type: 'text', order: 0, text }]);
  expect(streamed).toBe(text);
  // The single answer has to bring frames of all three kinds, or one of the decoders would go
  // untested.
  expect(encodings.size).toBe(3);
  expect(actions).toEqual([
    'message_server_processing',
    'message_created',
    'updated',
    'message_created',
    'updated',
  ]);
});

test('a stopped answer stays away, and the next message is answered', async () => {
  // The test relies on the first answer still being unfinished at this pace when it is cancelled.
  await backend.post('/__dev/pace', { speed: 0 });
  const [conversation, stopped] = [randomUUID(), randomUUID()];
  await create(conversation, { uuid: stopped, text: 'Limit nedir?' });
  await send(`/${conversation}/send_message`, { uuid: randomUUID(), text: 'Peki türev?' });
  const cancel = async () =>
    (await (await send(`/${conversation}/messages/cancel`, { uuid: stopped })).json()).status;
  // The elements are awaited in order, so the second cancel goes out only after the first has been
  // answered.
  expect([await cancel(), await cancel()]).toEqual(['cancelled', 'already_cancelled']);

  await backend.post('/__dev/pace', { speed: 1000 });
  // Two messages from the student and a single answer make three; an answer to the stopped message
  // would change the list of senders.
  const said = await answerTo(conversation, 3);
  expect(said.map(({ sender }) => sender)).toEqual(['student', 'student', 'vyo']);
});
