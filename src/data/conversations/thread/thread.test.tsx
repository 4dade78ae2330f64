import { act, renderHook } from '@testing-library/react-native';
import { queryClient } from '@/api/queryClient';
import { emptyRegistered } from '@/api/session/sessionEnd';
import { json, type SentRequest, startFakeServer } from '@/api/testing/fakeServer';
import { wrapper } from '@/api/testing/wrapper';
import { removePersistedCache } from '@/utils/storage';
import type { ChatMessage, MessagePage } from '../chatMessage';
import { settleStoredCreate } from '../createOutcome';
import { messageKeys } from '../messageService';
import { useOutbox } from '../outbox/outboxStore';
import { reconcileMessagesHead } from './newestPage';
import { restoreThread } from './restoreThread';
import {
  patchStudentMessageInCache,
  removeStudentMessageFromCache,
  upsertStudentMessageInCache,
} from './studentMessageCache';
import {
  appendMessage,
  editThread,
  flattenAndDedupeMessagePages,
  persistThread,
  readThread,
  type ThreadData,
} from './threadCache';
import { settleStaleNotFoundReads, useInfiniteMessages } from './useInfiniteMessages';
import { outdateClosedThreads } from './useThreadSync';

const C = 'C';
const PATH = `/api/vyo/v2/conversations/${C}/messages`;

const message = (id: string, fields: Partial<ChatMessage> = {}): ChatMessage => ({
  id,
  conversationId: C,
  role: 'user',
  content: id,
  ...fields,
});
/** "abF": three messages, of which the upper-case one has failed. */
const messagesOf = (ids: string) =>
  [...ids].map((id) => message(id, id === id.toUpperCase() ? { sendStatus: 'failed' } : {}));
const cacheThread = (...pages: string[]) =>
  queryClient.setQueryData<ThreadData>(messageKeys.list(C), {
    pages: pages.map(
      (ids, index): MessagePage => ({
        messages: messagesOf(ids),
        nextCursor: index < pages.length - 1 ? `c${index + 1}` : null,
      }),
    ),
    pageParams: pages.map((_ids, index) => (index ? `c${index}` : null)),
  });
const pagesNow = () =>
  readThread(queryClient, C)?.pages.map(({ messages }) => messages.map(({ id }) => id).join(''));
const idsNow = () =>
  flattenAndDedupeMessagePages(readThread(queryClient, C)?.pages ?? [])
    .map(({ id }) => id)
    .join('');

const answerOf = (ids: string, next_cursor: string | null = null) =>
  json(200, {
    results: [...ids].map((uuid) => ({
      uuid,
      conversation_uuid: C,
      sender: 'student',
      contents: [{ type: 'text', text: uuid, order: 0 }],
    })),
    next_cursor,
  });

let server: ReturnType<typeof startFakeServer>;
const settle = (ms = 10) => act(() => jest.advanceTimersByTimeAsync(ms));

const openThread = () => renderHook(() => useInfiniteMessages(C), { wrapper });
const shownIds = ({ result }: ReturnType<typeof openThread>) =>
  result.current.messages.map(({ id }) => id).join('');

/** An answer that the test gives when it wants to. */
function holdAnswers() {
  const held: ((response: Response) => void)[] = [];
  server.on(PATH, () => new Promise((resolve) => held.push(resolve)));
  return (response: Response) => act(async () => held.shift()?.(response));
}

beforeEach(() => {
  jest.useFakeTimers();
  queryClient.clear();
  removePersistedCache();
  emptyRegistered();
  server = startFakeServer();
});
afterEach(() => jest.useRealTimers());

test.each([
  ['a failed message stays where it stood', ['abF'], 'abc', ['abFc']],
  ['also before all others', ['Fa'], 'ab', ['Fab']],
  ['a failed message that the server has is no longer failed', ['abf'], 'abf', ['abf']],
  ['what slid out of the newest page stays before it', ['cdef', 'ab'], 'efgh', ['cdefgh', 'ab']],
  ['failed ones in between too', ['cDef', 'ab'], 'efgh', ['cDefgh', 'ab']],
  ['older pages that join on no longer are read anew', ['cD', 'ab'], 'xyz', ['Dxyz']],
])('reading the newest page again: %s', async (_, known, fresh, expected) => {
  cacheThread(...known);
  server.on(PATH, () => answerOf(fresh, 'c'));
  await reconcileMessagesHead(queryClient, C);
  expect(pagesNow()).toEqual(expected);
  expect(readThread(queryClient, C)?.pageParams).toHaveLength(expected.length);
});

test('what the newest page has brought can be read after a restart', async () => {
  cacheThread('ab');
  server.on(PATH, () => answerOf('abc'));
  await reconcileMessagesHead(queryClient, C);
  queryClient.clear();
  restoreThread(queryClient, C);
  expect(idsNow()).toBe('abc');
});

test.each([
  ['in the newest page', ['acebdfgh', '12']],
  ['across two pages', ['ebdfgh', 'ac', '12']],
  ['in the only page', ['acebdfgh']],
])(
  'where the device has another order than the server, that of the server holds: %s',
  async (_, known) => {
    cacheThread(...known);
    server.on(PATH, ({ query }) => {
      const cursor = query?.get('cursor');
      if (!cursor) return answerOf('efgh', 'before e');
      return cursor === 'before e' ? answerOf('abcd', 'before a') : answerOf('12');
    });
    await reconcileMessagesHead(queryClient, C);
    expect(idsNow().replace('12', '')).toBe('abcdefgh');
    expect(server.requests).toHaveLength(2);
  },
);

test('what the server does not have yet stands below an answer that comes', async () => {
  cacheThread('abc');
  const sends = ['b', 'c'].map((messageUuid) => ({
    conversationUuid: C,
    messageUuid,
    text: messageUuid,
    attachments: [],
  }));
  useOutbox.setState({ sends });
  editThread(queryClient, C, (pages) => appendMessage(pages, message('x')));
  expect(idsNow()).toBe('axbc');
  server.on(PATH, () => answerOf('axyb'));
  await reconcileMessagesHead(queryClient, C);
  expect(idsNow()).toBe('axybc');
  editThread(queryClient, C, (pages) => appendMessage(pages, message('z')));
  expect(idsNow()).toBe('axybzc');
});

test('a message that comes while the newest page is read stays', async () => {
  cacheThread('ab');
  const answer = holdAnswers();
  const reads = [reconcileMessagesHead(queryClient, C), reconcileMessagesHead(queryClient, C)];
  await settle();
  upsertStudentMessageInCache(queryClient, C, message('c'));
  await answer(answerOf('ab'));
  await Promise.all(reads);
  expect(idsNow()).toBe('abc');
  expect(server.requests).toHaveLength(1);
});

test('the server’s echo keeps the pictures of the device, and ends the waiting', () => {
  cacheThread('a');
  upsertStudentMessageInCache(
    queryClient,
    C,
    message('b', { content: 'Hi', images: ['file:///1.jpg'], sendStatus: 'pending' }),
  );
  upsertStudentMessageInCache(queryClient, C, message('b', { content: '' }), {
    clearSendMarkers: true,
  });
  expect(readThread(queryClient, C)?.pages[0]?.messages[1]).toEqual(
    message('b', { content: 'Hi', images: ['file:///1.jpg'] }),
  );
  removeStudentMessageFromCache(queryClient, C, 'b');
  expect(idsNow()).toBe('a');
});

describe('an open thread', () => {
  const loadOlder = ({ result }: ReturnType<typeof openThread>) =>
    act(() => void result.current.fetchNextPage());
  const byCursor = ({ query }: SentRequest) => {
    const cursor = query?.get('cursor');
    if (!cursor) return answerOf('efgh', 'c1');
    return cursor === 'c1' ? answerOf('cd', 'c2') : answerOf('ab');
  };

  it('loads older messages one page a time, and loses none that come meanwhile', async () => {
    server.on(PATH, byCursor);
    const thread = openThread();
    await settle();
    expect(thread.result.current).toMatchObject({ hasNextPage: true, isLoading: false });

    const answer = holdAnswers();
    loadOlder(thread);
    loadOlder(thread);
    await settle();
    expect(thread.result.current.isFetchingNextPage).toBe(true);
    upsertStudentMessageInCache(queryClient, C, message('i'));
    await answer(answerOf('cd', 'c2'));
    await settle();
    expect(shownIds(thread)).toBe('cdefghi');
    expect(server.requests).toHaveLength(2);
  });

  it('reads its newest page alone when the student comes back to it', async () => {
    server.on(PATH, byCursor);
    const thread = openThread();
    await settle();
    loadOlder(thread);
    await settle();
    thread.unmount();
    server.on(PATH, () => answerOf('ghij', 'x'));
    outdateClosedThreads(queryClient, C);
    const again = openThread();
    expect(shownIds(again)).toBe('cdefgh');
    await settle();
    expect(shownIds(again)).toBe('cdefghij');
    expect(server.requests).toHaveLength(3);
  });

  it('says when older messages could not be loaded, and waits to be asked again', async () => {
    server.on(PATH, byCursor);
    const thread = openThread();
    await settle();
    server.on(PATH, () => json(500, {}));
    loadOlder(thread);
    await settle(5000);
    expect(thread.result.current).toMatchObject({
      hasOlderPageError: true,
      isFetchingNextPage: false,
      hasInitialLoadError: false,
    });
    upsertStudentMessageInCache(queryClient, C, message('i'));
    await settle();
    const sent = server.requests.length;
    loadOlder(thread);
    await settle();
    expect(server.requests).toHaveLength(sent);
    server.on(PATH, byCursor);
    act(() => void thread.result.current.retryFetchNextPage());
    await settle();
    expect(shownIds(thread)).toBe('cdefghi');
  });

  it('a failed first read shows, whatever the student writes; the first message reads once more', async () => {
    server.on(PATH, () => json(500, {}));
    const thread = openThread();
    await settle(5000);
    expect(thread.result.current.hasInitialLoadError).toBe(true);
    const sent = server.requests.length;
    for (const id of ['x', 'y']) {
      act(() => upsertStudentMessageInCache(queryClient, C, message(id)));
      await settle(5000);
      expect(thread.result.current.hasInitialLoadError).toBe(true);
    }
    expect(server.requests).toHaveLength(sent + 2);
    server.on(PATH, byCursor);
    act(() => void thread.result.current.refetch());
    await settle();
    expect(thread.result.current.hasInitialLoadError).toBe(false);
    expect(shownIds(thread)).toBe('efgh');
  });

  it.each([
    ['the server shows that it exists', () => settleStaleNotFoundReads(queryClient, C)],
    [
      'it has been created',
      () => settleStoredCreate(queryClient, { conversationUuid: C, messageUuid: 'e' }),
    ],
  ])('that the server did not know is read once %s', async (_, settleCreate) => {
    const thread = openThread();
    await settle();
    expect(thread.result.current.initialLoadError).toMatchObject({ status: 404 });
    server.on(PATH, byCursor);
    act(settleCreate);
    await settle();
    expect(shownIds(thread)).toBe('efgh');
  });
});

test('after a restart a failed message is where it was, and the rest is read when it is opened', async () => {
  cacheThread('abc');
  patchStudentMessageInCache(queryClient, C, 'c', { sendStatus: 'failed' });
  await persistThread(queryClient, C);
  queryClient.clear();

  server.on(PATH, () => answerOf('abd'));
  const thread = openThread();
  expect(shownIds(thread)).toBe('abc');
  await settle();
  expect(shownIds(thread)).toBe('abcd');
  expect(restoreThread(queryClient, 'unknown')).toBe(false);
});
