import { dateFromDayKey, dayKey, shiftDayKey } from '@/utils/countryClock';
import { type WeekWalk, walkFrom, walkOn } from './weekWalk';

const FIRST = 8;
const LAST = 13;

/** Weeks of seven days; week 10 begins on 11 March 2024. */
const usualWeeks = (week: number) => shiftDayKey('2024-03-11', (week - 10) * 7) ?? '';

function weeksAsked(taskDate: string, start: number | null, mondayOf = usualWeeks): number[] {
  const asked: number[] = [];
  let walk: WeekWalk | null = walkFrom(start);
  while (walk) {
    const week: number = walk.week ?? 10;
    asked.push(week);
    const calendar = {
      week_start_date: mondayOf(week),
      week_end_date: shiftDayKey(mondayOf(week + 1), -1) ?? '',
      selected_week: week,
      current_week: 10,
      prev_week: week > FIRST ? week - 1 : null,
      next_week: week < LAST ? week + 1 : null,
    };
    walk = walkOn(walk, calendar, taskDate);
  }
  return asked;
}

test.each([
  ['its own week', '2024-03-17', null, [10]],
  ['two weeks ahead', '2024-03-27T10:00:00', null, [10, 12]],
  ['three days before', '2024-03-08', null, [10, 9]],
  ['before the first week', '2024-02-20', 8, [8]],
])('a task of %s', (_, taskDate, start, asked) => {
  expect(weeksAsked(taskDate, start)).toEqual(asked);
});

test('weeks that are no seven days long are found by single steps, two at most', () => {
  const late = (days: number) => (week: number) => {
    const monday = usualWeeks(week);
    const shifted = week > 10 ? shiftDayKey(monday, days) : monday;
    return dayKey(dateFromDayKey(shifted ?? '') ?? new Date(0));
  };
  expect(weeksAsked('2024-03-27', null, late(5))).toEqual([10, 12, 11]);
  expect(weeksAsked('2024-04-07', null, late(-28))).toEqual([10, 13]);
});
