/*
 * Tests the running backend from outside, over real HTTP and WebSocket connections. One backend
 * with a tiny exported page serves all tests, and a reset before each keeps rules, log entries and
 * sessions from leaking into the next. Tests steer it through `/__dev`, which is mounted ahead of
 * log and rules, so steering requests are neither logged nor held up by a rule.
 */
import { mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { WebSocket } from 'ws';
import { startTestBackend, type TestBackend } from './testBackend';

let backend: TestBackend;
let origin: string;
let post: TestBackend['post'];

beforeAll(async () => {
  const staticDir = mkdtempSync(join(tmpdir(), 'tovrin-page-'));
  writeFileSync(join(staticDir, 'index.html'), '<title>The app</title>');
  writeFileSync(join(staticDir, 'app.js'), 'start()');
  backend = await startTestBackend({ staticDir });
  // The parentheses make this an assignment to the variables above; without them the brace would
  // open a block.
  ({ origin, post } = backend);
});
beforeEach(() => post('/__dev/reset'));
afterAll(() => backend.close());

const statusOf = async (path: string) => (await fetch(origin + path)).status;

test('a refresh token works until the new one is used, and not after signing out', async () => {
  const { tokens } = await backend.signIn();
  const refresh = (refresh_token: string) => post('/auth/refresh', { refresh_token });

  // This answer is ignored, as if it had been lost on the way, so the old token has to work a
  // second time. It is refused only after its successor `first` has been used.
  await refresh(tokens.refresh_token);
  const first = await (await refresh(tokens.refresh_token)).json();
  const second = await (await refresh(first.refresh_token)).json();
  expect((await refresh(tokens.refresh_token)).status).toBe(401);
  expect((await post('/auth/logout', { refresh_token: second.refresh_token })).status).toBe(204);
  expect((await refresh(second.refresh_token)).status).toBe(401);
});

test('the newest matching rule wins, as often as it may', async () => {
  await post('/__dev/rules', { path: '/geo*', status: 500 });
  await post('/__dev/rules', {
    path: '/geoip/',
    times: 1,
    status: 429,
    headers: { 'retry-after': 7 },
  });
  // The newest rule, but only for PUT. The GET below passes it by and gets 429 from the next one;
  // that rule may act once, so the second GET falls through to the wildcard's 500.
  await post('/__dev/rules', { path: '/geoip/', method: 'PUT', status: 418 });

  const limited = await fetch(`${origin}/geoip/`);
  expect([limited.status, limited.headers.get('retry-after')]).toEqual([429, '7']);
  expect(await statusOf('/geoip/')).toBe(500);

  await fetch(`${origin}/__dev/rules`, { method: 'DELETE' });
  expect(await statusOf('/geoip/')).toBe(200);
  // A rule knows `delayMs`, not `delay`: an unknown field is refused rather than ignored.
  expect((await post('/__dev/rules', { path: '/geoip/', delay: 5 })).status).toBe(400);
});

test('an answer can get lost after its request was carried out', async () => {
  const { headers } = await backend.signIn();
  const { results } = await (
    await fetch(`${origin}/api/vyo/v2/conversations?limit=1`, { headers })
  ).json();
  const path = `/api/vyo/v2/conversations/${results[0].uuid}`;

  await post('/__dev/rules', { path: '/api/vyo/*/archive', lost: true });
  // The rule lets the endpoint run and then destroys the connection. The request therefore fails
  // for the caller, although the conversation has been archived.
  await expect(post(`${path}/archive`, {}, headers)).rejects.toThrow();
  const conversation = await (await fetch(origin + path, { headers })).json();
  expect(conversation.archived_at).not.toBeNull();
});

test('a stalled answer keeps back its headers, or half of its body', async () => {
  // Makes a new signal for each request, since its 300 ms start running when it is created.
  const signal = () => AbortSignal.timeout(300);
  await post('/__dev/rules', { path: '/geoip/', stall: 'headers' });
  await expect(fetch(`${origin}/geoip/`, { signal: signal() })).rejects.toThrow();

  // The rule for 'headers' has no limit and still stands, but the newer one is found first.
  await post('/__dev/rules', { path: '/geoip/', stall: 'body' });
  // Status and headers arrive, so `fetch` resolves. Only reading the text hangs, until the signal
  // breaks it off.
  const answer = await fetch(`${origin}/geoip/`, { signal: signal() });
  expect(answer.status).toBe(200);
  await expect(answer.text()).rejects.toThrow();
});

test('the log holds a request with its body while its answer is still missing', async () => {
  const { headers } = await backend.signIn();
  const body = { file_name: 'soru.jpg' };
  await post('/__dev/rules', { path: '/api/vyo/v2/media', times: 1, stall: 'headers' });
  // Not awaited, as no answer will come. The `catch` takes up the rejection that follows when the
  // connection is closed at the end, which would otherwise go unhandled.
  const stalled = post('/api/vyo/v2/media', body, headers).catch(() => undefined);
  await post('/api/vyo/v2/media?again=1', body, headers);

  const log = await (await fetch(`${origin}/__dev/requests`)).json();
  // The array has to hold exactly these two entries, while fields not named here, such as `time`,
  // may have any value. The first still has status null because its answer is being held back.
  expect(log).toMatchObject([
    { method: 'POST', path: '/api/vyo/v2/media', body, status: null },
    { query: { again: '1' }, headers, body, status: 200 },
  ]);
  await post('/__dev/reset', {});
  expect(await (await fetch(`${origin}/__dev/requests`)).json()).toEqual([]);
  void stalled;
});

test('an uploaded file can be read back', async () => {
  const { headers } = await backend.signIn();
  const signed = await (
    await post('/api/vyo/v2/media', { file_name: 'soru 1.png' }, headers)
  ).json();
  const form = new FormData();
  for (const [name, value] of Object.entries(signed.presigned_post.fields)) {
    form.append(name, String(value));
  }
  // The file goes last, after the signed fields, as form uploads to S3 require.
  form.append('file', new Blob(['picture'], { type: 'image/png' }), 'soru 1.png');

  // No content type is set by hand: `fetch` derives it from the form, together with the boundary
  // between the parts.
  const upload = await fetch(signed.presigned_post.url, { method: 'POST', body: form });
  expect(upload.status).toBe(204);
  const file = await fetch(`${origin}/files/${signed.s3_key}`);
  expect([file.headers.get('content-type'), await file.text()]).toEqual(['image/png', 'picture']);
});

test('whoever opens a page gets the app, the app itself gets answers', async () => {
  const read = async (path: string, accept: string) =>
    (await fetch(origin + path, { headers: { accept } })).text();

  // The same path is asked for twice, and the `accept` header alone decides between page and data.
  expect(await read('/geoip/', 'text/html,*/*')).toContain('The app');
  expect(await read('/geoip/', 'application/json')).toContain('"TR"');
  expect(await read('/app.js', '*/*')).toBe('start()');
  expect(await statusOf('/missing.js')).toBe(404);
});

test('the socket answers pings, passes on envelopes and refuses strangers', async () => {
  const { tokens } = await backend.signIn();
  const next = (socket: WebSocket, event: string) =>
    new Promise<unknown>((resolve) => {
      // A close event brings a numeric code, which is kept as a number. A message comes as raw
      // data and has to become a string before it can be compared.
      socket.once(event, (data: unknown) => resolve(event === 'close' ? data : String(data)));
    });

  expect(await next(backend.connect('stranger'), 'close')).toBe(4001);

  const socket = backend.connect(tokens.access_token);
  await next(socket, 'open');
  socket.send('{"type":"ping"}');
  expect(await next(socket, 'message')).toBe('{"type":"pong"}');

  const envelope = { messages: [{ channel: 'vyo', action: 'conversation_updated', payload: {} }] };
  // Listening starts before the envelope is posted, as a message that arrived earlier would be
  // missed.
  const received = next(socket, 'message');
  await post('/__dev/socket', envelope);
  expect(await received).toBe(JSON.stringify(envelope));
  expect(await (await fetch(`${origin}/__dev/socket`)).json()).toMatchObject({ open: 1 });
});

test('a stranger’s page cannot steer the backend', async () => {
  const steer = async (headers: Record<string, string>) =>
    (await post('/__dev/session', { account: 'student' }, headers)).status;
  expect(await steer({ origin })).toBe(200);
  expect(await steer({ origin: 'https://evil.example' })).toBe(403);
  // Browsers send the word 'null' as origin for pages without one of their own, such as sandboxed
  // frames.
  expect(await steer({ origin: 'null' })).toBe(403);
});
