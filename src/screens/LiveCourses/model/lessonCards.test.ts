import type { ListedLesson } from '@/data/liveCourses/liveCourseRecords';
import { type LocaleId, translateIn } from '@/localization';
import { toRailItems } from './lessonCards';
import type { DateLine } from './schedule';

const now = Date.parse('2025-01-06T00:00:00+03:00');

const lesson = (start: string, end: string, more: Partial<ListedLesson> = {}): ListedLesson => ({
  id: 7,
  name: 'Limit',
  cover: null,
  type: 'Konu Anlatımı',
  tutor: { full_name: 'ipek ışık demir', picture: null },
  start_time: `2025-01-06T${start}:00+03:00`,
  end_time: `2025-01-06T${end}:00+03:00`,
  recording_state: null,
  duration: null,
  ...more,
});

const card = (locale: LocaleId, dateLine: DateLine, ...args: Parameters<typeof lesson>) =>
  toRailItems([lesson(...args)], translateIn(locale), now, dateLine)[0];

// Some engines write a narrow blank before "AM".
const plain = (text: string | undefined) => text?.replaceAll('\u202f', ' ');

test.each<[LocaleId, DateLine, string, string, string]>([
  ['en_us', 'card', '09:00', '10:30', 'Monday, January 6, 09:00 AM - 10:30 AM'],
  ['en_us', 'short', '09:00', '10:30', 'Jan 6, 9:00 - 10:30 AM'],
  ['en_us', 'short', '11:30', '12:30', 'Jan 6, 11:30 AM - 12:30 PM'],
  ['tr_tr', 'short', '09:00', '10:30', '6 Oca, 09:00 - 10:30'],
  ['tr_tr', 'time', '00:05', '01:00', '00:05 - 01:00'],
])('%s writes the "%s" line of %s to %s', (locale, dateLine, start, end, line) => {
  expect(plain(card(locale, dateLine, start, end)?.dateTime)).toBe(line);
});

test('a card of a lesson that is over says what there is to watch', () => {
  const recorded = { recording_state: 'AVAILABLE', duration: 3725 };
  expect(card('tr_tr', 'short', '09:00', '10:00', recorded)).toEqual({
    id: '7',
    title: 'Limit',
    state: 'completed',
    instructor: { name: 'ipek ışık demir', initials: 'İI', avatarSrc: undefined },
    tags: ['Konu Anlatımı'],
    duration: '1:02:05',
    publishedLabel: '6 Ocak 2025',
  });
  expect(card('en_us', 'card', '09:00', '10:00', { recording_state: 'PROCESSING' })).toMatchObject({
    state: 'completed',
    publishedLabel: 'Preparing recording',
  });
  expect(card('en_us', 'card', '9', '10:00')).toBeUndefined();
});
