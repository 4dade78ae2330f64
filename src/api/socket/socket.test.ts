/*
 * Drives `TutorSocket` through a fake WebSocket whose events the tests fire by hand, on jest's
 * fake clock. Setup signs a session in, starts the socket and opens its first connection, so the
 * counts of connections include that one. Reconnecting shows as a new entry in `opened`; closing
 * codes, network reports and waits decide whether and when one is added.
 */
import { deflateSync } from 'node:zlib';
import { networkStatus } from '@/utils/networkStatus';
import { useAuthStore } from '../session/authStore';
import { json, startFakeServer } from '../testing/fakeServer';
import { TutorSocket } from './tutorSocket';

class FakeWebSocket {
  static opened: FakeWebSocket[] = [];
  sent: string[] = [];
  isClosed = false;
  onopen: (() => void) | null = null;
  onmessage: ((event: { data: unknown }) => void) | null = null;
  onerror: (() => void) | null = null;
  onclose: ((event: { code: number; reason?: string }) => void) | null = null;
  constructor(readonly url: string) {
    FakeWebSocket.opened.push(this);
  }
  send(text: string) {
    this.sent.push(text);
  }
  /**
   * Fires no `onclose`: `TutorSocket` takes its handlers off before it closes a connection.
   */
  close() {
    this.isClosed = true;
  }
}

/**
 * The same array for all tests: it is emptied through its length, since a new array in the class
 * would leave this name on the old one.
 */
const { opened } = FakeWebSocket;
const connectionCount = () => FakeWebSocket.opened.length;
const latest = () => {
  const socket = FakeWebSocket.opened.at(-1);
  if (!socket) throw new Error('No connection was opened');
  return socket;
};
const wait = (ms: number) => jest.advanceTimersByTimeAsync(ms);

let socket: TutorSocket;
let stop: () => void;
let server: ReturnType<typeof startFakeServer>;

beforeEach(() => {
  jest.useFakeTimers();
  opened.length = 0;
  globalThis.WebSocket = FakeWebSocket as unknown as typeof WebSocket;
  server = startFakeServer();
  useAuthStore.setState({ token: 'T1', refreshToken: 'R1', isAuthenticated: true });
  socket = new TutorSocket();
  stop = socket.start();
  latest().onopen?.();
});
afterEach(() => {
  stop();
  jest.useRealTimers();
});

test('every form of a frame brings Turkish letters whole, and its events in order', () => {
  const received: unknown[] = [];
  socket.subscribe('vyo', 'conversation_message_created', () => {
    throw new Error('A broken listener');
  });
  socket.subscribe('vyo', 'conversation_message_created', ({ text }) => received.push(text));
  socket.subscribe('vyo', 'conversation_updated', () => received.push('updated'));
  const envelope = JSON.stringify({
    messages: [
      { channel: 'vyo', action: 'conversation_message_created', payload: { text: 'ğüşıöç' } },
      { channel: 'vyo', action: 'conversation_updated', payload: {} },
      { channel: 'vyo', action: 'unheard_of', payload: {} },
    ],
  });
  const frames = [
    envelope,
    Buffer.from(envelope).toString('base64'),
    deflateSync(envelope).toString('base64'),
    '{"type":"pong"}',
    'QUJDREVGR0hJSktMTU5PUFFS',
    'no frame',
    new ArrayBuffer(8),
  ];
  for (const data of frames) latest().onmessage?.({ data });
  // Three of the frames carry the envelope, each giving two events. The listener that throws was
  // added first and must not keep the text from the second.
  expect(received).toEqual(Array(3).fill(['ğüşıöç', 'updated']).flat());
});

test('a server that accepts and then refuses the session costs one new token', async () => {
  server.on('/auth/refresh', () =>
    json(200, { access_token: 'T2', refresh_token: 'R2', token_type: 'Bearer', expires_in: 3600 }),
  );
  latest().onclose?.({ code: 4001 });
  await wait(50);
  expect(latest().url).toContain('access_token=T2');
  latest().onopen?.();
  // No frame has arrived since the refresh, and opening alone doesn't allow another one, so this
  // refusal ends the attempts.
  latest().onclose?.({ code: 4001 });
  await wait(100_000);
  expect(connectionCount()).toBe(2);
  expect(server.sent('/auth/refresh')).toHaveLength(1);
});

test('a session that could not be renewed for the moment is tried again', async () => {
  server.on('/auth/refresh', () => json(503, {}));
  latest().onclose?.({ code: 4001 });
  // The first pause is 5000 ms plus up to 30 percent, so 6500 covers it whatever the random part
  // is.
  await wait(6500);
  expect(connectionCount()).toBe(2);
});

test('a lost connection comes back after growing pauses, in the end every minute', async () => {
  latest().onclose?.({ code: 1006 });
  expect(socket.getStatus()).toBe('closed');
  await wait(4999);
  expect(connectionCount()).toBe(1);
  await wait(1501);
  expect(connectionCount()).toBe(2);
  // The longest pauses: 10,000, 20,000 and 40,000 ms plus 30 percent, then the cap of 60,000 plus
  // 30 percent. `onopen` isn't fired, as it would set the attempts back to 0. Two connections and
  // 13 more make 15.
  for (const longest of [13_000, 26_000, 52_000, ...Array(10).fill(78_000)]) {
    latest().onclose?.({ code: 1006 });
    await wait(longest);
  }
  expect(connectionCount()).toBe(15);
  latest().onclose?.({ code: 1006 });

  const report = (isInternetReachable: boolean) =>
    networkStatus.handleState({ isConnected: true, isInternetReachable, type: 'wifi' });
  report(false);
  await wait(100_000);
  expect(connectionCount()).toBe(15);
  report(true);
  expect(connectionCount()).toBe(16);
});

test('a connection that answers nothing is replaced', async () => {
  await wait(30_000);
  expect(latest().sent).toEqual(['{"type":"ping"}']);
  latest().onmessage?.({ data: '{"type":"pong"}' });
  // The next ping goes out at 60,000 ms and gets 24,000 for its answer.
  await wait(30_000 + 24_000);
  expect(opened[0]?.isClosed).toBe(true);
  await wait(6500);
  expect(connectionCount()).toBe(2);
});

test('signing out ends the connection, and nothing brings it back', async () => {
  latest().onclose?.({ code: 1006 });
  // Clears the reconnect timer that the close has just set and ends the subscription to the store.
  stop();
  await wait(100_000);
  useAuthStore.setState({ token: null });
  expect(connectionCount()).toBe(1);
});
