import type { CoachMessage, CoachMessagePage } from '../coachMessages';
import {
  appendConversationMessage,
  type CoachThread,
  isPresignStale,
  keepNewerMessages,
  mergeNewestPage,
} from './coachThread';

const message = (id: number): CoachMessage => ({ id, sender: 'coach', message: '', contents: [] });

const page = (ids: number[], next_cursor: string | null = null): CoachMessagePage => ({
  results: ids.map(message),
  next_cursor,
});
const thread = (...pages: number[][]): CoachThread => ({
  pages: pages.map((ids, index) => page(ids, index < pages.length - 1 ? 'older' : null)),
  pageParams: pages.map(() => null),
});
const idsOf = ({ pages }: CoachThread) => pages.map(({ results }) => results.map(({ id }) => id));

test.each([
  [
    'the newest comes last',
    [
      [5, 6],
      [3, 4],
    ],
    7,
    [
      [5, 6, 7],
      [3, 4],
    ],
  ],
  ['one that was late comes before those after it', [[5, 8]], 6, [[5, 6, 8]]],
  ['one older than the page comes first in it', [[5, 6], [3]], 4, [[4, 5, 6], [3]]],
  [
    'one that is there stays alone',
    [
      [5, 6],
      [3, 4],
    ],
    3,
    [
      [5, 6],
      [3, 4],
    ],
  ],
])('%s', (_, pages, id, expected) => {
  expect(idsOf(appendConversationMessage(thread(...pages), message(id)))).toEqual(expected);
});

test.each([
  [
    'an overlap is joined',
    page([6, 7], 'older'),
    [
      [5, 6, 7],
      [3, 4],
    ],
  ],
  [
    'so is what begins the thread',
    page([7, 8]),
    [
      [5, 6, 7, 8],
      [3, 4],
    ],
  ],
  ['after a gap the thread begins anew', page([9, 10], 'older'), [[9, 10]]],
  [
    'an empty page says nothing',
    page([]),
    [
      [5, 6],
      [3, 4],
    ],
  ],
])('a fresh newest page: %s', (_, fresh, expected) => {
  expect(idsOf(mergeNewestPage(thread([5, 6], [3, 4]), fresh))).toEqual(expected);
});

describe('while older pages are to come', () => {
  const begun: CoachThread = { pages: [page([5, 6], 'older')], pageParams: [null] };

  test('a message further up comes with its page', () => {
    expect(idsOf(appendConversationMessage(begun, message(4)))).toEqual([[5, 6]]);
  });

  test.each([
    [[19, 20], [[19, 20]]],
    [[20, 21], [[20, 21]]],
    [[6, 7, 20], [[5, 6, 7, 20]]],
  ])('a message that came by itself closes no gap: %j', (fresh, expected) => {
    const live = appendConversationMessage(begun, message(20));
    expect(idsOf(mergeNewestPage(live, page(fresh, 'older')))).toEqual(expected);
  });
});

test('what came while the thread was being read stays in it', () => {
  const read = keepNewerMessages(thread([5, 6, 7]), thread([5, 6], [3, 4])) as CoachThread;
  expect(idsOf(read)).toEqual([
    [5, 6, 7],
    [3, 4],
  ]);
});

test('links are renewed five minutes before they expire', () => {
  const copy = { ...message(1), client_minted_at: 0 };
  expect([isPresignStale(copy, 3_300_000), isPresignStale(copy, 3_300_001)]).toEqual([false, true]);
  expect(isPresignStale(message(1))).toBe(true);
});
