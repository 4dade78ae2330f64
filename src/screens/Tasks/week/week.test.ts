import type { WeekItem } from '@/components/tasks/taskModel';
import { dateFromDayKey, daysOfWeek } from '@/utils/countryClock';
import { bucketWeekItems } from './weekBuckets';
import { HERE_AND_NOW, selectedDayOf, stepped, tapped } from './weekPlace';

const week = {
  week_start_date: '2024-05-06T00:00:00',
  week_end_date: '2024-05-12',
  selected_week: 12,
  current_week: 12,
  prev_week: 11,
  next_week: 13,
};

const coach = (id: number, task_date: string) => ({ kind: 'coach', task: { id, task_date } });
const homework = (id: number, due_at: string) => ({ kind: 'homework', item: { id, due_at } });

test('every day of the week has its items in their order, whatever the hour', () => {
  const evening = new Date(2024, 4, 8, 23, 30).toISOString();
  const items = [
    coach(1, '2024-05-08'),
    coach(2, '2024-05-14'),
    coach(3, '2024-05-08T00:00:00+03:00'),
    homework(4, evening),
    homework(5, 'soon'),
  ];
  const buckets = bucketWeekItems(items as WeekItem[], week);
  expect([...buckets.keys()]).toEqual([
    ...[6, 7, 8, 9, 10, 11, 12].map((day) => `2024-05-${String(day).padStart(2, '0')}`),
    '2024-05-14',
  ]);
  expect(buckets.get('2024-05-08')).toEqual([items[0], items[2], items[3]]);
});

test.each([
  ['2026-12-21', 'Dec 27, 2026'],
  ['Dec 21, 2026', '2026-12-27'],
  ['2026-12-27', '2026-12-21'],
])('a week from %s to %s has no days but those of its items', (week_start_date, week_end_date) => {
  const items = [coach(1, '2026-12-23')] as WeekItem[];
  const buckets = bucketWeekItems(items, { ...week, week_start_date, week_end_date });
  expect([...buckets]).toEqual([['2026-12-23', items]]);
});

test('a step keeps the weekday, a tap forgets it', () => {
  const shownDays = daysOfWeek('2024-05-06');
  const today = '2024-05-08';
  expect(selectedDayOf(HERE_AND_NOW, shownDays, 12, today)).toBe(today);

  const friday = tapped(HERE_AND_NOW, '2024-05-10', today);
  expect([friday.direction, tapped(friday, '2024-05-10', '2024-05-10')]).toEqual([1, friday]);

  const step = { shownStart: '2024-05-06', shownDays, selectedDay: '2024-05-10' };
  const next = stepped({ ...step, week: 13, direction: 1 });
  expect(next.pendingStart).toBe('2024-05-13');
  const nextDays = daysOfWeek('2024-05-13');
  expect(selectedDayOf(next, nextDays, 12, today)).toBe('2024-05-17');
  const monday = tapped(next, '2024-05-13', '2024-05-17');
  expect([monday.direction, selectedDayOf(monday, nextDays, 12, today)]).toEqual([
    -1,
    '2024-05-13',
  ]);
  expect(dateFromDayKey(next.pendingStart ?? '')).toEqual(nextDays[0]);
});
