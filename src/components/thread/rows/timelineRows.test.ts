import type { ChatMessage } from '@/data/conversations/chatMessage';
import { testMessage, tutorAnswer } from '../message.fixture';
import { buildTimelineRows } from './timelineRows';
import { timelineRowsEqual } from './timelineRowsEqual';

const question = (id: string, fields?: Partial<ChatMessage>) => testMessage({ id, ...fields });
const answer = (id: string, fields?: Partial<ChatMessage>) =>
  testMessage({ id, role: 'assistant', content: 'Eğim.', ...fields });
const stream = answer('temp-assistant', { content: '' });

const rowsOf = (messages: ChatMessage[], isWaitingForResponse = false) =>
  buildTimelineRows({ messages, isWaitingForResponse });

test('an answer keeps its place from the first thought to the last word', () => {
  const stages = [
    rowsOf([question('q')], true),
    rowsOf([question('q'), stream], true),
    rowsOf([question('q'), answer('a')]),
  ];
  expect(stages.map((rows) => rows[1])).toMatchObject([
    { kind: 'thinking', listKey: 'answer:q', spacingTop: 40 },
    { kind: 'assistant', listKey: 'answer:q', spacingTop: 40, isStreaming: true },
    { kind: 'assistant', listKey: 'answer:q', spacingTop: 40, isStreaming: false },
  ]);
  expect(stages.map(({ length }) => length)).toEqual([2, 2, 2]);
});

test('only the first answer after a question takes its key', () => {
  const tutor = testMessage({ id: 't', role: 'tutor' });
  const rows = rowsOf([question('q'), tutor, answer('a'), answer('b')]);
  expect(rows.map((row) => 'listKey' in row && row.listKey)).toEqual([
    false,
    false,
    'answer:q',
    false,
  ]);
  expect(rows.map(({ spacingTop }) => spacingTop)).toEqual([0, 16, 40, 24]);
});

test('the reminder that Vyo can be wrong stands below the newest answer only', () => {
  const lines = (messages: ChatMessage[]) =>
    rowsOf(messages).map((row) =>
      row.kind === 'assistant' ? [row.showActions, row.showDisclaimer] : null,
    );
  expect(lines([question('q'), answer('a')])).toEqual([null, [true, true]]);
  expect(lines([question('q'), answer('a'), question('r')])).toEqual([null, [true, false], null]);
  expect(lines([stream])).toEqual([[false, false]]);
});

test.each<[string, 'a row' | 'none', Partial<ChatMessage>]>([
  ['an empty message', 'none', { content: ' ' }],
  ['one that waits', 'a row', { content: '', sendStatus: 'queued' }],
  ['one that failed', 'a row', { content: '', sendStatus: 'failed' }],
  ['one with a picture', 'a row', { content: '', images: ['a.jpg'] }],
  [
    'a tutor with only a widget',
    'none',
    { role: 'tutor', content: '', widgets: [tutorAnswer({})] },
  ],
  ['a notice without words', 'none', { role: 'system', content: '', titleKey: 'not.there' }],
  ['a notice', 'a row', { role: 'system', content: 'Bitti' }],
  ['an answer without content', 'a row', { role: 'assistant', content: '' }],
])('%s gets %s', (_, expected, fields) => {
  const rows = rowsOf([question('a'), testMessage({ id: 'x', ...fields }), question('b')]);
  const hasRow = expected === 'a row';
  expect(rows.some(({ id }) => id === 'x')).toBe(hasRow);
  if (!hasRow) expect(rows[1]?.spacingTop).toBe(8);
});

test('an answer whose widgets show nothing yet is still being thought about', () => {
  const isThinking = (params: Record<string, unknown>) =>
    rowsOf([answer('a', { content: '', widgets: [tutorAnswer(params)] })]).some(
      (row) => row.kind === 'assistant' && row.isThinkingPlaceholder,
    );
  expect(isThinking({ state: 'answered' })).toBe(true);
  expect(isThinking({ state: 'solving' })).toBe(false);
});

describe('a row is drawn again', () => {
  const row = (fields: Partial<ChatMessage>) => {
    const [only] = rowsOf([testMessage(fields)]);
    if (!only) throw new Error('No row');
    return only;
  };
  const widgets = [tutorAnswer({ state: 'solving' })];
  const system = { role: 'system', content: 'x' } as const;

  test.each<[string, Partial<ChatMessage>, Partial<ChatMessage>]>([
    ['its text changes', { content: 'a' }, { content: 'b' }],
    ['it was rated', { role: 'assistant' }, { role: 'assistant', feedback: null }],
    ['a widget changes', { widgets }, { widgets: [tutorAnswer({ state: 'answered' })] }],
    ['a picture came', { images: ['a'] }, { images: ['a', 'b'] }],
    [
      'a file has its size',
      { attachments: [{ url: 'a', name: 'a' }] },
      { attachments: [{ url: 'a', name: 'a', size: 5 }] },
    ],
    ['sending it failed', {}, { sendStatus: 'failed' }],
  ])('when %s', (_, before, after) => {
    expect(timelineRowsEqual(row(before), row(after))).toBe(false);
  });

  test.each<[string, Partial<ChatMessage>, Partial<ChatMessage>]>([
    ['lists are new', { images: ['a'] }, { images: ['a'] }],
    ['values are new', { ...system, keyParams: { n: 1 } }, { ...system, keyParams: { n: 1 } }],
    ['its answer streams', stream, { ...stream, widgets }],
  ])('not when only %s', (_, before, after) => {
    expect(timelineRowsEqual(row(before), row(after))).toBe(true);
  });
});
