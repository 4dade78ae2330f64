import type { CalendarEvent } from '@/components/calendar/eventKinds';
import { eventsOfDay } from './dayLayout';

const DAY = '2024-05-08';

/** From texts such as "9:00-10:30"; an end before the start lies on the next day. */
function event(times: string): CalendarEvent {
  const [start = [], end = []] = times.split('-').map((time) => time.split(':').map(Number));
  const at = ([hour = 0, minute = 0]: number[], day: number) =>
    new Date(2024, 4, day, hour, minute);
  const isOvernight = (end[0] ?? 0) < (start[0] ?? 0);
  return {
    id: times,
    title: times,
    color: 'lesson',
    start: at(start, 8),
    end: at(end, isOvernight ? 9 : 8),
  };
}

test.each<[string, string[], string[]]>([
  ['one after the other', ['9:00-10:00', '10:00-11:00'], ['0/1', '0/1']],
  [
    'a free column is used again',
    ['9:00-10:00', '9:30-11:00', '10:00-10:30'],
    ['0/2', '1/2', '0/2'],
  ],
  ['all at once', ['9:00-10:00', '9:00-10:00', '9:00-10:00'], ['0/3', '1/3', '2/3']],
  ['a chain stays together', ['9:00-11:00', '10:00-12:00', '11:30-13:00'], ['0/2', '1/2', '0/2']],
])('%s', (_, times, places) => {
  const laidOut = eventsOfDay(times.map(event), DAY);
  expect(laidOut.map(({ col, cols }) => `${col}/${cols}`)).toEqual(places);
});

test('an event that runs past midnight fills its first day to the bottom', () => {
  const ends = (times: string) => eventsOfDay([event(times)], DAY).map(({ endHour }) => endHour);
  expect([ends('22:00-2:00'), ends('23:00-0:00'), ends('22:30-23:45')]).toEqual([
    [24],
    [24],
    [23.75],
  ]);
  expect(ends('9:00-9:00')).toEqual([]);
  expect(eventsOfDay([event('22:00-2:00')], '2024-05-09')).toEqual([]);
});
