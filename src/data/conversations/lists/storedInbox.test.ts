import { queryClient } from '@/api/queryClient';
import { useAuthStore } from '@/api/session/authStore';
import { emptyRegistered } from '@/api/session/sessionEnd';
import { json, startFakeServer } from '@/api/testing/fakeServer';
import {
  clearConversationCache,
  conversationCacheKeys,
  writeConversationCacheEntry,
} from '@/utils/storage';
import type { ConversationRecord } from '../conversationRecord';
import { revalidateConversationHead } from './headRevalidation';
import { startConversationCachePersistence } from './keepInbox';
import type { ConversationList } from './listCache';
import {
  flushConversationCache,
  mainListKey,
  restoreConversationHead,
  sweepConversationCache,
  takeDiskPage,
} from './storedPages';

const LIST_PATH = '/api/vyo/v2/conversations';
const DAY = 24 * 60 * 60 * 1000;

const pageOf = (id: string, nextCursor: string | null) => ({
  results: [{ id, title: '', emoji: '' }],
  nextCursor,
});
const showInbox = () =>
  queryClient.setQueryData<ConversationList>(mainListKey, {
    pages: [pageOf('a', 'c1'), pageOf('b', null)],
    pageParams: [null, 'c1'],
  });
const shownIds = () =>
  queryClient
    .getQueryData<ConversationList>(mainListKey)
    ?.pages.map(({ results }) => results.map(({ id }) => id));

/** The memory of this run is gone; what the device has stays. */
function restart() {
  queryClient.clear();
  emptyRegistered();
}

let server: ReturnType<typeof startFakeServer>;

beforeEach(() => {
  jest.useFakeTimers();
  clearConversationCache();
  restart();
  server = startFakeServer();
  server.on(LIST_PATH, () => json(200, { results: [{ uuid: 'fresh' }], next_cursor: null }));
});
afterEach(() => jest.useRealTimers());

test('after a restart the first page is there at once, the next one comes from the device once', () => {
  showInbox();
  flushConversationCache(queryClient);
  jest.advanceTimersByTime(DAY);
  restart();
  expect(restoreConversationHead(queryClient)).toBe(true);
  expect(shownIds()).toEqual([['a']]);
  expect(queryClient.getQueryState(mainListKey)?.dataUpdatedAt).toBe(Date.now() - DAY);
  expect(takeDiskPage('c1')?.results).toMatchObject([{ id: 'b' }]);
  expect(takeDiskPage('c1')).toBeNull();
  expect(takeDiskPage()).toBeNull();
});

test('what is too old or damaged is dropped', () => {
  showInbox();
  flushConversationCache(queryClient);
  restart();
  writeConversationCacheEntry('vyo-conv-@head', '{');
  expect(restoreConversationHead(queryClient)).toBe(false);

  jest.advanceTimersByTime(7 * DAY + 1);
  expect(restoreConversationHead(queryClient)).toBe(false);
  expect(conversationCacheKeys()).toEqual([]);
});

test('rows come back as they were, without what is not of their shape', () => {
  const unsent: ConversationRecord = {
    id: 'a',
    title: 'Limit',
    emoji: '',
    category: 'qa',
    question_photo_url: 'photo',
    last_message: { text: 'Hi' },
    folder: { id: 3, name: 'Maths' },
    processingMessageUuid: 'm',
    send_status: 'failed',
    answer_type: 'vyo',
    practice_path: 'solve_first',
    locallyPromotedAt: 7,
  };
  const ofAnotherTime = { id: 'b', title: 7, question_photo_url: {}, subject: 'x', folder: 3 };
  const page = { results: [unsent, ofAnotherTime, { title: 'No id' }], nextCursor: null };
  writeConversationCacheEntry('vyo-conv-c2', JSON.stringify({ page }));
  expect(takeDiskPage('c2')?.results).toEqual([
    unsent,
    { id: 'b', title: '', emoji: '', last_message: null },
  ]);
});

test('a change is written when nothing moves, and pages that left the inbox are removed', () => {
  const stop = startConversationCachePersistence(queryClient);
  showInbox();
  jest.advanceTimersByTime(3000);
  expect(conversationCacheKeys()).toHaveLength(3);
  queryClient.setQueryData<ConversationList>(mainListKey, {
    pages: [pageOf('a', null)],
    pageParams: [null],
  });
  jest.advanceTimersByTime(3000);
  sweepConversationCache();
  expect(conversationCacheKeys().sort()).toEqual(['vyo-conv-@head', 'vyo-conv-index']);
  stop();
});

describe('reading the first page again', () => {
  const requests = () => server.sent(LIST_PATH).length;
  const settle = (ms = 0) => jest.advanceTimersByTimeAsync(ms);

  beforeEach(showInbox);

  it('happens when it is old, or when asked for', async () => {
    await revalidateConversationHead(queryClient);
    expect(requests()).toBe(0);
    await Promise.all([
      revalidateConversationHead(queryClient, { reconcile: true }),
      revalidateConversationHead(queryClient, { reconcile: true }),
    ]);
    expect(requests()).toBe(1);
    expect(shownIds()).toEqual([['fresh'], ['b']]);
  });

  it('is forced at most once in ten seconds, and once more after a burst', async () => {
    void revalidateConversationHead(queryClient, { force: true });
    await settle(2000);
    void revalidateConversationHead(queryClient, { force: true });
    void revalidateConversationHead(queryClient, { force: true });
    await settle(7999);
    expect(requests()).toBe(1);
    await settle(1);
    expect(requests()).toBe(2);
  });

  it('never brings the last student’s conversations to the next one', async () => {
    let answer = (_response: Response) => {};
    server.on(LIST_PATH, () => new Promise((resolve) => (answer = resolve)));
    const ofLastSession = revalidateConversationHead(queryClient, { reconcile: true });
    await settle();
    await useAuthStore.getState().clearAuth('user_logout');
    showInbox();
    server.on(LIST_PATH, () => json(200, { results: [{ uuid: 'own' }] }));
    await revalidateConversationHead(queryClient, { reconcile: true });
    answer(json(200, { results: [{ uuid: 'stranger' }] }));
    await ofLastSession;
    expect(shownIds()).toEqual([['own'], ['b']]);
  });
});
