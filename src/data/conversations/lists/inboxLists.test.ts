import { queryClient } from '@/api/queryClient';
import { emptyRegistered } from '@/api/session/sessionEnd';
import { conversationKeys } from '../conversationKeys';
import type { ConversationPage, ConversationRecord } from '../conversationRecord';
import { useOutbox } from '../outbox/outboxStore';
import { inboxCategoryKey } from './categoryLists';
import {
  promoteConversationInList,
  reinsertRows,
  removeArchivedRow,
  removeFromFolderLists,
} from './conversationListEdits';
import { patchConversationInCaches } from './conversationPatches';
import {
  preserveFailedConversationsInPage,
  preservePromotedConversationsInPage,
} from './freshPage';
import type { ConversationList } from './listCache';
import { clearArchived, dropRecentlyArchived, noteArchived } from './recentlyArchived';
import { mainListKey } from './storedPages';
import { upsertConversationInList } from './upsertConversationInList';
import { handleConversationUpdated, handleMessageCreated } from './useInboxRealtimeSync';

const row = (id: string, fields: Partial<ConversationRecord> = {}): ConversationRecord => ({
  id,
  title: id,
  emoji: '',
  ...fields,
});
const page = (...rows: (string | ConversationRecord)[]): ConversationPage => ({
  results: rows.map((item) => (typeof item === 'string' ? row(item) : item)),
  nextCursor: null,
});
const setList = (queryKey: readonly unknown[], ...pages: ConversationPage[]) =>
  queryClient.setQueryData<ConversationList>(queryKey, {
    pages,
    pageParams: pages.map((_page, index) => (index ? `c${index}` : null)),
  });
const pagesOf = (queryKey: readonly unknown[] = mainListKey) =>
  queryClient.getQueryData<ConversationList>(queryKey)?.pages ?? [];
const idsOf = (queryKey?: readonly unknown[]) =>
  pagesOf(queryKey).map(({ results }) => results.map(({ id }) => id).join(''));

beforeEach(() => {
  jest.useFakeTimers();
  queryClient.clear();
  emptyRegistered();
});
afterEach(() => jest.useRealTimers());

test('new activity moves a conversation up once, and leaves other pages untouched', () => {
  setList(mainListKey, page('a', 'b'), page('c', 'd'), page('e'));
  const [, , untouched] = pagesOf();
  const promote = (id: string) => promoteConversationInList(queryClient, id, { modified_at: '2' });
  expect(promote('d')).toBe(true);
  expect(idsOf()).toEqual(['dab', 'c', 'e']);
  expect(pagesOf()[2]).toBe(untouched);
  const pages = pagesOf();
  expect([promote('d'), promote('x')]).toEqual([true, false]);
  expect(pagesOf()).toBe(pages);
});

test('a conversation that turns out to be a photo question changes its tab', () => {
  setList(inboxCategoryKey('other'), page('a', 'b'));
  setList(inboxCategoryKey('qa'), page('c'));
  promoteConversationInList(queryClient, 'b', { category: 'qa' });
  expect([idsOf(inboxCategoryKey('other')), idsOf(inboxCategoryKey('qa'))]).toEqual([
    ['a'],
    ['bc'],
  ]);
});

test('rows that were taken out go back to their places, as far as those still exist', () => {
  const folder = conversationKeys.scoped('inbox', { folderId: 1 });
  setList(mainListKey, page('a', 'b', 'c'));
  setList(folder, page('x'), page('y', 'b'));
  const removals = removeArchivedRow(queryClient, 'b');
  expect([idsOf(), idsOf(folder)]).toEqual([['ac'], ['x', 'y']]);

  setList(folder, page('x'));
  reinsertRows(queryClient, removals);
  reinsertRows(queryClient, removals);
  expect([idsOf(), idsOf(folder)]).toEqual([['abc'], ['xb']]);
});

test('a conversation that moves to a folder leaves the lists of all others', () => {
  const [from, to] = [1, 2].map((folderId) => conversationKeys.scoped('inbox', { folderId }));
  if (!from || !to) throw new Error('Two keys');
  setList(from, page('a'));
  setList(to, page('a'));
  setList(inboxCategoryKey('other'), page('a'));
  expect(removeFromFolderLists(queryClient, 'a', 2)).toHaveLength(1);
  expect([idsOf(from), idsOf(to), idsOf(inboxCategoryKey('other'))]).toEqual([[''], ['a'], ['a']]);
});

test('an archived conversation stays off fresh pages for a minute', () => {
  const removals = [{ queryKey: mainListKey, pageIndex: 0, index: 0, row: row('a') }];
  noteArchived('a', removals);
  const fresh = page('a', 'b');
  jest.advanceTimersByTime(59_999);
  expect(dropRecentlyArchived(fresh).results.map(({ id }) => id)).toEqual(['b']);
  noteArchived('a');
  jest.advanceTimersByTime(59_999);
  expect(clearArchived('a')).toBe(removals);
  noteArchived('a');
  jest.advanceTimersByTime(60_000);
  expect(dropRecentlyArchived(fresh)).toBe(fresh);
});

test('a fresh page keeps what only this device knows', () => {
  const now = Date.now();
  setList(
    mainListKey,
    page(
      row('failed', { send_status: 'failed', category: 'qa' }),
      row('queued', { send_status: 'queued' }),
      row('lost', { send_status: 'queued' }),
      row('promoted', { locallyPromotedAt: now - 29_999 }),
      row('settled', { locallyPromotedAt: now - 30_000 }),
    ),
  );
  useOutbox.setState({
    sends: [
      {
        conversationUuid: 'queued',
        messageUuid: 'm',
        text: '',
        attachments: [],
        createConversation: {},
      },
    ],
  });
  const preserve = (category?: 'qa' | 'other') =>
    preservePromotedConversationsInPage(
      queryClient,
      preserveFailedConversationsInPage(queryClient, page('new'), category),
      category,
    ).results.map(({ id }) => id);
  expect(preserve()).toEqual(['promoted', 'failed', 'queued', 'new']);
  expect(preserve('qa')).toEqual(['failed', 'new']);
});

test('a question that went to a tutor stays theirs, with its photo', () => {
  const known = row('a', { question_target: 'tutor', question_photo_url: 'photo', category: 'qa' });
  setList(mainListKey, page('b', known));
  upsertConversationInList(queryClient, row('a', { question_target: 'vyo' }));
  expect(pagesOf()[0]?.results[0]).toMatchObject({ id: 'a', question_target: 'tutor' });
  patchConversationInCaches(queryClient, 'a', { question_target: 'vyo', title: 'New' });
  expect(pagesOf()[0]?.results[0]).toMatchObject({
    title: 'New',
    question_target: 'tutor',
    question_photo_url: 'photo',
  });
});

describe('what the server pushes', () => {
  beforeEach(() => {
    setList(
      mainListKey,
      page(row('a', { modified_at: '2026-01-02T00:00:00Z' }), 'b'),
      page(row('c', { modified_at: '2026-01-01T00:00:00Z', unread_ai_count: 0 })),
    );
  });

  it.each([
    ['newer activity moves up', { modified_at: '2026-01-03T00:00:00Z' }, ['cab', '']],
    ['older activity stays', { modified_at: '2025-01-03T00:00:00Z' }, ['ab', 'c']],
    ['a count alone stays', { unread_ai_count: 3 }, ['ab', 'c']],
    ['an archived one leaves', { archived_at: '2026-01-03T00:00:00Z' }, ['ab', '']],
  ])('%s', (_, fields, expected) => {
    handleConversationUpdated(queryClient, { uuid: 'c', ...fields });
    expect(idsOf()).toEqual(expected);
  });

  it('shows a new message in its row, but not for an archived conversation', () => {
    const message = { sender: 'vyo', contents: [{ type: 'text', text: 'Hi' }] };
    handleMessageCreated(queryClient, { conversation_uuid: 'c', ...message });
    expect(pagesOf()[0]?.results[0]).toMatchObject({ id: 'c', last_message: { text: 'Hi' } });
    noteArchived('b');
    handleMessageCreated(queryClient, { conversation_uuid: 'b', ...message });
    expect(idsOf()).toEqual(['cab', '']);
  });
});
