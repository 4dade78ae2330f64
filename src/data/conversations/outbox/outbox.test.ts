import { queryClient } from '@/api/queryClient';
import { useAuthStore } from '@/api/session/authStore';
import { emptyRegistered } from '@/api/session/sessionEnd';
import { json, never, startFakeServer } from '@/api/testing/fakeServer';
import { networkStatus } from '@/utils/networkStatus';
import { appStorage, removePersistedCache, studentStorage } from '@/utils/storage';
import { messageCache } from '@/utils/storage/stores';
import type { ChatMessage, MessagePage } from '../chatMessage';
import { revalidateConversationHead } from '../lists/headRevalidation';
import { restoreInboxHeadOnLaunch } from '../lists/keepInbox';
import { mainListKey } from '../lists/storedPages';
import { findConversationInListCache } from '../lists/upsertConversationInList';
import { messageKeys } from '../messageService';
import { noteMessageEvidence } from '../serverEvidence';
import { reconcileMessagesHead } from '../thread/newestPage';
import { restoreThread } from '../thread/restoreThread';
import { persistThread, readThread } from '../thread/threadCache';
import { resumeOutbox, sendProgress, sendThroughOutbox } from './delivery';
import { useFailedSends } from './failedSends';
import { type QueuedSend, useOutbox } from './outboxStore';
import { mergeQueuedSends } from './queuedSends';
import { sendFailures } from './settleRefusedSend';

const API = '/api/vyo/v2/conversations';
const SEND = `${API}/C/send_message`;

const send = (messageUuid: string, conversationUuid = 'C'): QueuedSend => ({
  conversationUuid,
  messageUuid,
  text: `Text of ${messageUuid}`,
  attachments: [],
});
const wait = (ms = 10) => jest.advanceTimersByTimeAsync(ms);
const setOnline = (isConnected: boolean) =>
  networkStatus.handleState({ isConnected, isInternetReachable: isConnected, type: 'wifi' });

/** The process ends and the app starts again: only what is on the device is left. */
async function restart() {
  const kept = ['outbox', 'failed-sends'].map((key) => [key, appStorage.getItem(key)] as const);
  queryClient.clear();
  emptyRegistered();
  for (const [key, text] of kept) if (text) studentStorage.setItem(key, text);
  await Promise.all([useOutbox.persist.rehydrate(), useFailedSends.persist.rehydrate()]);
  resumeOutbox();
}

let server: ReturnType<typeof startFakeServer>;

beforeEach(() => {
  jest.useFakeTimers();
  queryClient.clear();
  removePersistedCache();
  emptyRegistered();
  server = startFakeServer();
  setOnline(true);
});
afterEach(() => {
  setOnline(true);
  jest.useRealTimers();
});

/** The same "random" numbers in every run. */
function createRandom(seed: number) {
  let state = seed;
  return (below: number) => {
    state = (state * 48_271) % 2_147_483_647;
    return state % below;
  };
}

test('whatever the network does and whenever the app is restarted, every message arrives in order', async () => {
  const random = createRandom(7);
  const stored = new Set<string>();
  server.on(SEND, async ({ body }) => {
    const { uuid } = body as { uuid: string };
    const fate = random(6);
    if (fate === 0) throw new TypeError('Network request failed');
    if (fate === 1) return never();
    await new Promise((resolve) => setTimeout(resolve, random(3000)));
    stored.add(uuid);
    if (fate === 2) throw new TypeError('Network request failed');
    return json(200, {});
  });
  const uuids = Array.from({ length: 40 }, (_, index) => `m${index}`);
  for (const uuid of uuids) {
    void sendThroughOutbox(send(uuid));
    await wait(random(5000));
    if (random(3) === 0) await restart();
    if (random(4) === 0) setOnline(random(2) === 0);
  }
  setOnline(true);
  await wait(3_600_000);
  expect([...stored]).toEqual(uuids);
  expect(useOutbox.getState().sends).toEqual([]);
});

test('a message written offline waits without a request, then goes out', async () => {
  server.on(SEND, () => json(200, {}));
  const stages: string[] = [];
  const stop = sendProgress.subscribe(({ stage }) => stages.push(stage));
  setOnline(false);
  const outcome = sendThroughOutbox(send('m'));
  await wait(60_000);
  expect(server.requests).toHaveLength(0);
  expect(stages).toEqual([]);
  setOnline(true);
  await outcome;
  expect(server.requests).toMatchObject([{ body: { uuid: 'm', text: 'Text of m' } }]);
  expect(stages).toEqual(['sending', 'stored']);
  stop();
});

test('a message whose answer was lost has arrived as soon as a push shows it', async () => {
  server.on(SEND, () => {
    throw new TypeError('Network request failed');
  });
  const outcome = sendThroughOutbox(send('m'));
  await wait();
  noteMessageEvidence('m');
  await outcome;
  expect(server.requests).toHaveLength(1);
});

test('a conversation is created before its next message is sent, and created once', async () => {
  server.on(API, () => json(200, { uuid: 'C' }));
  server.on(SEND, () => json(200, {}));
  const first = { ...send('m1'), createConversation: { agentIdentifier: 'vyo_qa' } };
  await Promise.all([first, first, send('m2')].map(sendThroughOutbox));
  expect(server.requests.map(({ path }) => path)).toEqual([API, SEND]);
  expect(server.requests[0]?.body).toMatchObject({
    uuid: 'C',
    agent_identifier: 'vyo_qa',
    message: { uuid: 'm1', text: 'Text of m1' },
  });
});

test('a conversation that was created is a known one after a restart', async () => {
  server.on(API, () => json(200, { uuid: 'C' }));
  await sendThroughOutbox({ ...send('m'), createConversation: {} });
  await restart();
  restoreThread(queryClient, 'C');
  expect(readThread(queryClient, 'C')?.pages[0]?.messages).toMatchObject([{ id: 'm' }]);
});

const showEmptyInbox = () =>
  queryClient.setQueryData(mainListKey, {
    pages: [{ results: [], nextCursor: null }],
    pageParams: [null],
  });

test('a conversation that cannot be created yet stands in the inbox, also after a restart', async () => {
  server.on(API, () => json(503, {}));
  showEmptyInbox();
  void sendThroughOutbox({ ...send('m'), createConversation: { agentIdentifier: 'vyo_qa' } });
  await wait();
  const queued = { agent_identifier: 'vyo_qa', send_status: 'queued' };
  expect(findConversationInListCache(queryClient, 'C')).toMatchObject(queued);

  server.on(API, never);
  await restart();
  showEmptyInbox();
  restoreInboxHeadOnLaunch(queryClient);
  expect(findConversationInListCache(queryClient, 'C')).toMatchObject(queued);
});

test('a new conversation stays in the inbox when an older list of it comes in late', async () => {
  showEmptyInbox();
  let answerList = (_response: Response) => {};
  server.on(API, ({ method }) =>
    method === 'POST'
      ? json(201, { uuid: 'C' })
      : new Promise((resolve) => {
          answerList = resolve;
        }),
  );
  const read = revalidateConversationHead(queryClient, { reconcile: true });
  await wait();
  setOnline(false);
  const outcome = sendThroughOutbox({ ...send('m'), createConversation: {} });
  await wait();
  setOnline(true);
  await outcome;
  answerList(json(200, { results: [] }));
  await read;
  const row = findConversationInListCache(queryClient, 'C');
  expect(row).toMatchObject({ id: 'C' });
  expect(row?.send_status).toBeUndefined();
});

test('a failed message that is sent again, and arrives after a restart, counts as sent', async () => {
  const failed = {
    id: 'm',
    conversationId: 'C',
    role: 'user',
    content: 'M',
    retryContext: send('m'),
  };
  const page = { messages: [{ ...failed, sendStatus: 'pending' }], nextCursor: null };
  queryClient.setQueryData(messageKeys.list('C'), { pages: [page], pageParams: [null] });
  await persistThread(queryClient, 'C');
  setOnline(false);
  void sendThroughOutbox(send('m'));
  await restart();
  server.on(SEND, () => json(200, {}));
  setOnline(true);
  await wait();
  await restart();
  restoreThread(queryClient, 'C');
  const [message] = readThread(queryClient, 'C')?.pages[0]?.messages ?? [];
  expect(message).toMatchObject({ id: 'm', content: 'M' });
  expect(message?.sendStatus).toBeUndefined();
});

test('who sends learns of a refusal at once, and of a broken server after a second try', async () => {
  server.on(SEND, () => json(429, {}));
  await expect(sendThroughOutbox(send('m1'))).rejects.toMatchObject({ status: 429 });
  expect(server.requests).toHaveLength(1);
  server.on(SEND, () => json(500, {}));
  const outcome = expect(sendThroughOutbox(send('m2'))).rejects.toMatchObject({ status: 500 });
  await wait(2000);
  await outcome;
  expect(server.requests).toHaveLength(3);
  expect(useOutbox.getState().sends).toEqual([]);
});

test('a server that is being restarted says nothing about a message', async () => {
  const answers = [502, 503, 504, 503, 200];
  server.on(SEND, () => json(answers.shift() ?? 200, {}));
  const outcome = sendThroughOutbox(send('m'));
  await wait(60_000);
  await expect(outcome).resolves.toBeUndefined();
  expect(server.requests).toHaveLength(5);
});

describe('a message of the last run that is refused', () => {
  const history: MessagePage = {
    messages: [{ id: 'old', conversationId: 'C', role: 'user', content: 'Old' }],
    nextCursor: 'c',
  };
  const onFailure = jest.fn();
  sendFailures.subscribe(onFailure);

  beforeEach(async () => {
    onFailure.mockClear();
    queryClient.setQueryData(messageKeys.list('C'), { pages: [history], pageParams: [null] });
    await persistThread(queryClient, 'C');
    setOnline(false);
  });

  const refuseAfterRestart = async () => {
    void sendThroughOutbox(send('m'));
    await restart();
    server.on(SEND, () => json(400, {}));
    setOnline(true);
    await wait();
  };

  const messagesAfterNextStart = async () => {
    await restart();
    restoreThread(queryClient, 'C');
    return readThread(queryClient, 'C')?.pages[0]?.messages;
  };

  it('stays in its thread as failed, with all that was there before', async () => {
    await refuseAfterRestart();
    expect(await messagesAfterNextStart()).toMatchObject([
      { id: 'old' },
      { id: 'm', sendStatus: 'failed', retryContext: send('m') },
    ]);
    expect(onFailure.mock.calls).toEqual([[expect.objectContaining({ reason: 'other' })]]);
  });

  it('stays when the device has no room for threads, below all that was said before', async () => {
    await refuseAfterRestart();
    messageCache.clear();
    await restart();
    restoreThread(queryClient, 'C');
    const old = { uuid: 'old', conversation_uuid: 'C', sender: 'student', contents: [] };
    server.on(`${API}/C/messages`, () => json(200, { results: [old] }));
    await reconcileMessagesHead(queryClient, 'C');
    expect(readThread(queryClient, 'C')?.pages[0]?.messages).toMatchObject([
      { id: 'old' },
      { id: 'm', content: 'Text of m', sendStatus: 'failed', retryContext: send('m') },
    ]);
  });

  it('stays also when its thread has been read ahead', async () => {
    const photo = { ...send('m'), text: '', attachments: [{ s3_key: 'k', file_name: 'a.jpg' }] };
    void sendThroughOutbox(photo);
    await restart();
    server.on(SEND, () => json(400, {}));
    setOnline(true);
    await wait();
    messageCache.clear();
    await restart();
    queryClient.setQueryData(messageKeys.list('C'), { pages: [history], pageParams: [null] });
    restoreThread(queryClient, 'C');
    expect(readThread(queryClient, 'C')?.pages[0]?.messages).toMatchObject([
      { id: 'old' },
      { id: 'm', sendStatus: 'failed', retryContext: photo },
    ]);
  });

  it('goes when the conversation is closed, and the student is told', async () => {
    void sendThroughOutbox(send('m'));
    await restart();
    server.on(SEND, () => json(409, { localization_key: 'vyo.composer.disabled' }));
    setOnline(true);
    await wait();
    expect(await messagesAfterNextStart()).toMatchObject([{ id: 'old' }]);
    expect(onFailure).toHaveBeenCalledWith(
      expect.objectContaining({ reason: 'conversationClosed' }),
    );
  });

  it('can create its conversation in another try', async () => {
    const create = { ...send('m', 'N'), createConversation: { agentIdentifier: 'vyo_qa' } };
    void sendThroughOutbox(create);
    await restart();
    queryClient.setQueryData(mainListKey, {
      pages: [{ results: [], nextCursor: null }],
      pageParams: [null],
    });
    server.on(API, () => json(429, {}));
    setOnline(true);
    await wait();
    expect(findConversationInListCache(queryClient, 'N')).toMatchObject({
      category: 'qa',
      send_status: 'failed',
    });
    expect(readThread(queryClient, 'N')?.pages[0]?.messages).toMatchObject([
      { id: 'm', sendStatus: 'failed', retryContext: create },
    ]);
  });
});

test('signing out takes the waiting messages along', async () => {
  server.on(SEND, () => json(200, {}));
  setOnline(false);
  void sendThroughOutbox(send('m'));
  await useAuthStore.getState().clearAuth('user_logout');
  expect(appStorage.getItem('outbox')).toBeNull();
  setOnline(true);
  await wait(60_000);
  await restart();
  await wait();
  expect(server.sent(SEND)).toHaveLength(0);
});

test('a thread shows what the server does not have yet, once', () => {
  const message = (id: string, fields: Partial<ChatMessage> = {}): ChatMessage => ({
    id,
    conversationId: 'C',
    role: 'user',
    content: id,
    ...fields,
  });
  const shown = [message('a'), message('b', { sendStatus: 'failed' })];
  const merge = (sends: QueuedSend[], waiting: string[]) =>
    mergeQueuedSends(shown, sends, 'C', new Set(waiting)).map(({ id, sendStatus }) => [
      id,
      sendStatus,
    ]);
  expect(
    merge([send('a'), send('x'), send('on its way'), send('y', 'D')], ['a', 'b', 'x']),
  ).toEqual([
    ['a', 'queued'],
    ['b', 'failed'],
    ['x', 'queued'],
    ['on its way', undefined],
  ]);
  expect(mergeQueuedSends(shown, [send('a')], 'C')).toBe(shown);
});
