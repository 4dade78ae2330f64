import type { CoachingSession } from './counselingRecords';
import {
  formatSessionDuration,
  summaryOutcomeAt,
  summaryPollInterval,
  toLastSessionCardData,
  toSessionCoach,
  toTimelineSession,
} from './sessionFormat';

const session: CoachingSession = {
  id: 8013,
  start: '2025-01-15T14:00:00+03:00',
  end: '2025-01-15T14:30:00+03:00',
  coach: { first_name: ' ', last_name: '', picture: null },
  summary: null,
  rating: null,
  evaluable: false,
  duration_seconds: 3725,
  homework: { rate: 0 },
};

const END = Date.parse(session.end);
const MINUTE = 60_000;

test.each([
  [null, END + 59 * MINUTE, 'preparing'],
  [null, END - MINUTE, 'preparing'],
  [null, END + 60 * MINUTE, 'none'],
  ['', END + 90 * MINUTE, 'ready'],
])('a summary of %j', (summary, now, outcome) => {
  expect(summaryOutcomeAt(summary, session.end, now)).toBe(outcome);
});

test('an end that can not be read prepares nothing', () => {
  expect(summaryOutcomeAt(null, 'soon', END)).toBe('none');
});

test('the last read comes after the hour in which a summary may still appear', () => {
  jest.useFakeTimers({ now: END + 60 * MINUTE + 10_000 });
  expect(summaryPollInterval([session])).toBe(20_000);
  jest.setSystemTime(END + 60 * MINUTE + 20_000);
  expect(summaryPollInterval([session])).toBe(false);
  jest.useRealTimers();
});

test('a duration has minutes and seconds, never hours', () => {
  expect([0, 59.5, 3725, -1, null].map(formatSessionDuration)).toEqual([
    '0:00',
    '1:00',
    '62:05',
    undefined,
    undefined,
  ]);
});

test('a session that can not be rated counts as rated in the history only', () => {
  const { isRated, rating, state, title } = toTimelineSession(session, 'tr-TR', END + 90 * MINUTE);
  expect({ isRated, rating, state, title }).toEqual({
    isRated: true,
    rating: undefined,
    state: 'noSummary',
    title: '15 Ocak',
  });
  const card = toLastSessionCardData(session, { label: 'Last session', locale: 'en-US' });
  expect(card).toEqual({
    id: '8013',
    label: 'Last session',
    caption: 'January 15 · 14:00 – 14:30',
    isRated: false,
    durationLabel: '62:05',
    homeworkLabel: '%0',
  });
  expect(toSessionCoach(session.coach)).toBeUndefined();
});
