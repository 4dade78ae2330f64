import { renderHook } from '@testing-library/react-native';
import type { ChatMessage } from '@/data/conversations/chatMessage';
import { announce } from '@/platform/screenReader';
import { testMessage } from '../message.fixture';
import { firstSentence } from './deriveAnnouncement';
import { buildTimelineRows } from './timelineRows';
import { useTimelineAnnouncements } from './useTimelineAnnouncements';

jest.mock('@/platform/screenReader', () => ({ announce: jest.fn() }));

type Stage = { messages: ChatMessage[]; waiting?: boolean; key?: string; blocked?: string };

/** What is spoken while a thread goes through these stages. */
function spokenThrough(...stages: Stage[]): string[] {
  jest.mocked(announce).mockClear();
  const [first, ...others] = stages;
  const { rerender } = renderHook(
    ({ messages, waiting = false, key = 'c', blocked }: Stage) => {
      const rows = buildTimelineRows({ messages, isWaitingForResponse: waiting });
      useTimelineAnnouncements(rows, key, { sendBlockedText: blocked });
    },
    { initialProps: first },
  );
  for (const stage of others) rerender(stage);
  return jest.mocked(announce).mock.calls.map(([text]) => text);
}

const asked = testMessage({ id: 'q' });
const answer = testMessage({ id: 'a', role: 'assistant', content: 'Eğimdir. Örneğe bakalım.' });
const stream = testMessage({ id: 'temp-assistant', role: 'assistant', content: '' });

test('an answer is announced when it is awaited and when it can be read', () => {
  expect(
    spokenThrough(
      { messages: [] },
      { messages: [asked], waiting: true },
      { messages: [asked, stream], waiting: true },
      { messages: [asked, answer] },
      { messages: [asked, answer] },
    ),
  ).toEqual(['Analyzing your message', 'Answer ready']);
});

test('an answer that comes in one piece is announced by its first sentence', () => {
  expect(
    spokenThrough({ messages: [asked], waiting: true }, { messages: [asked, answer] }),
  ).toEqual(['Eğimdir.']);
});

test('what a thread holds when it is opened is no news', () => {
  const failed = testMessage({ sendStatus: 'failed' });
  expect(
    spokenThrough(
      { messages: [] },
      { messages: [asked, answer, failed] },
      { messages: [failed], key: 'other' },
    ),
  ).toEqual([]);
});

test('a failed message is announced once, with the reason that is shown', () => {
  const failed = { ...asked, sendStatus: 'failed' } as const;
  const sending = { messages: [asked] };
  expect(spokenThrough(sending, { messages: [failed] }, { messages: [failed] })).toEqual([
    "Couldn't send message.",
  ]);
  expect(spokenThrough(sending, { messages: [failed], blocked: 'Önce izin ver.' })).toEqual([
    'Önce izin ver.',
  ]);
});

test('a notice is announced as it reads', () => {
  const notice = testMessage({
    id: 'n',
    role: 'system',
    content: '',
    titleKey: 'chat.message.sessionEnded.title',
    descriptionKey: 'chat.message.sessionEnded.description',
  });
  const [text] = spokenThrough({ messages: [asked] }, { messages: [asked, notice] });
  expect(text).toMatch(/^Unsent message removed\. Your message wasn't sent/);
});

test.each([
  ['Sonuç 3.5 metre! Devamı', 'Sonuç 3.5 metre!'],
  ['  nokta yok ', 'nokta yok'],
  ['a'.repeat(400), `${'a'.repeat(300)}…`],
])('finds the first sentence of %.20s', (text, sentence) => {
  expect(firstSentence(text)).toBe(sentence);
});
