import { calendarEvent } from '@/data/calendar/calendarService';
import { readAs } from '@/utils/shape';
import { cancelOutcome } from './cancelOutcome';
import { canCancelCoaching, toEventSheetData } from './eventSheetData';

const end = '2024-05-08T10:00:00+03:00';
const minutesAfterEnd = (minutes: number) => Date.parse(end) + minutes * 60_000;

const wire = (fields: object) =>
  readAs(calendarEvent, { id: 'x', start: '2024-05-08T09:00:00+03:00', end, ...fields });

const shown = (fields: object, readAt = 0) =>
  toEventSheetData(wire(fields), { title: 'Event', readAt });

const link = { url: 'https://meet.test/1', provider: 'somewhere', account: { email: 'a@b.test' } };

test('a lesson to come is joined by registering, one that is over has its recording', () => {
  const lesson = { type: 'live-lesson', join: link };
  const upcoming = { ...lesson, lifecycle_state: 'upcoming' };
  const completed = { ...lesson, lifecycle_state: 'completed' };
  expect(shown({ ...upcoming, detail: {} })?.join).toEqual({ provider: 'zoom' });
  expect(shown(upcoming)?.join).toBeUndefined();
  expect(shown({ ...completed, detail: {} })).toMatchObject({ recording: {}, isCompleted: true });
  const detail = { recording: { duration: 3725 }, exam: 'AYT', course: '', program: 'Camp' };
  expect(shown({ ...completed, detail })).toMatchObject({
    recording: { durationLabel: '1:02:05' },
    tags: ['AYT', 'Camp'],
    join: undefined,
  });
});

test('only a coaching session names the account to join with, and only while it is to come', () => {
  const session = { type: 'coaching', detail: {}, join: link };
  const join = { url: link.url, provider: 'generic' };
  expect(shown({ ...session, lifecycle_state: 'upcoming' })?.join).toEqual({
    ...join,
    account: 'a@b.test',
  });
  expect(shown({ ...session, lifecycle_state: 'completed' })?.join).toBeUndefined();
  expect(shown({ ...session, type: 'parent-guidance' })?.join).toEqual(join);
});

test.each([
  ['preparing', null, 59],
  ['missing', null, 60],
  [{ text: 'Plan' }, 'Plan', 90],
  [undefined, '', 1],
])('the summary is %j', (summary, written, minutes) => {
  const session = { type: 'coaching', lifecycle_state: 'completed', detail: { summary: written } };
  expect(shown(session, minutesAfterEnd(minutes))?.summary).toEqual(summary);
});

test('an event without readable times has no sheet', () => {
  expect(shown({ type: 'coaching', start: 'soon' })).toBeNull();
});

test('only coaching sessions can be given up', () => {
  const capabilities = { cancellable: true };
  expect(canCancelCoaching(wire({ type: 'coaching', capabilities }))).toBe(true);
  expect(canCancelCoaching(wire({ type: 'group-guidance', capabilities }))).toBe(false);
  expect(canCancelCoaching(wire({ type: 'coaching' }))).toBe(false);
});

test.each([
  ['early', 'the evening before', '2024-05-07T20:59:00Z', 'Europe/Istanbul'],
  [
    'late',
    'the day itself, which begins earlier than in London',
    '2024-05-07T21:00:00Z',
    undefined,
  ],
  ['late', 'the day itself, with a zone that disagrees', '2024-05-07T21:00:00Z', 'Europe/London'],
])('giving up is %s on %s', (outcome, _, now, zone) => {
  expect(cancelOutcome('2024-05-08T17:00:00+03:00', new Date(now), zone)).toBe(outcome);
});
