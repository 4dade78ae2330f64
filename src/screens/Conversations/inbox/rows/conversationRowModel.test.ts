import type { ConversationRecord } from '@/data/conversations/conversationRecord';
import { markSentToTutor } from '@/data/conversations/sentToTutor';
import { translateIn } from '@/localization';
import { buildConversationItems, toConversationData } from './conversationRowModel';
import { formatTimestamp } from './formatTimestamp';
import { spokenPreview, spokenRow } from './spokenRow';

const t = translateIn('en_us');
const record = (fields: Partial<ConversationRecord>): ConversationRecord => ({
  id: 'a',
  title: 'Physics',
  emoji: '',
  ...fields,
});
const itemOf = (fields: Partial<ConversationRecord>) => toConversationData(record(fields), t);

test.each<[Partial<ConversationRecord>, object]>([
  [{ title: '' }, { displayTitle: '💬 New chat / question' }],
  [{ emoji: '🧪' }, { displayTitle: '🧪 Physics' }],
  [
    { emoji: '🧪', category: 'qa' },
    { displayTitle: 'Physics', imagePlaceholder: true },
  ],
  [
    { unread_expert_count: 2, unread_ai_count: 5 },
    { notification: 'badge', notificationCount: 2 },
  ],
  [{ unread_expert_count: 0, unread_ai_count: 5 }, { notification: 'dot' }],
  [{ last_message: { title_key: 'unknown.key', text: 'Hi' } }, { lastMessage: 'Hi' }],
  [{ last_message: { text: '' } }, { lastMessage: undefined }],
  [
    { id: 'with-tutor', category: 'qa', question_target: 'vyo', subject: { id: 1, name: 'Math' } },
    { tags: [{ label: 'Tutor' }, { label: 'Math' }] },
  ],
])('a conversation with %j is shown with %j', (fields, shown) => {
  markSentToTutor('with-tutor');
  expect(itemOf(fields)).toMatchObject(shown);
});

test('a row keeps its identity until something in it looks different', () => {
  const page = (...results: ConversationRecord[]) => [{ results, nextCursor: null }];
  const build = (fields: Partial<ConversationRecord>, day = 'today') =>
    buildConversationItems([...page(record(fields)), ...page(record({}))], t, day);

  const [first, ...others] = build({});
  expect(others).toEqual([]);
  expect(build({ state: 'processing' })[0]).toBe(first);
  expect(build({ is_favourite: true })[0]).not.toBe(first);
  const [old] = build({});
  expect(build({}, 'tomorrow')[0]).not.toBe(old);
});

describe('the date of a row', () => {
  afterEach(() => jest.useRealTimers());

  test.each([
    ['2026-03-09T15:00:00', '2026-03-09T00:07:00', '00:07'],
    ['2026-03-09T15:00:00', '2026-03-10T09:00:00', '09:00'],
    ['2026-03-09T15:00:00', '2026-03-08T12:00:00', 'Mar 8'],
    ['2026-03-15T15:00:00', '2026-03-09T12:00:00', 'Mon'],
    ['2026-03-09T15:00:00', '2025-12-31T12:00:00', 'Dec 31, 2025'],
    ['2026-03-09T15:00:00', 'yesterday', undefined],
  ])('on %s says of %s: %s', (now, moment, label) => {
    jest.useFakeTimers({ now: new Date(now) });
    expect(formatTimestamp(moment, 'en-US')).toBe(label);
  });
});

test('a row is spoken as a sentence without markup', () => {
  const item = itemOf({
    last_message: { text: '## Answer\n- **Use** [the rule](https://a.b) for $x^2$' },
    unread_expert_count: 12,
  });
  expect(spokenRow(item, t, 'Not sent')).toBe(
    'Physics, Answer Use the rule for x^2, Not sent, 12 unread',
  );
  expect(spokenPreview('a'.repeat(161))).toBe(`${'a'.repeat(160)}…`);
  expect(spokenPreview(`${'word '.repeat(40)}`)).toMatch(/ word…$/);
});
