/*
 * Checks each preset's first day and the shared end of today, in local time.
 */
import { resolveDateBounds } from './dateBounds';

type Day = readonly [year: number, month: number, day: number];

/**
 * Months count from 1 here; without a time the result is midnight.
 */
const seconds = ([year, month, day]: Day, ...time: [] | [number, number, number]) =>
  new Date(year, month - 1, day, ...time).getTime() / 1000;

// Today counts as one of the days, so seven days reach back six. 31 May less three months is
// clamped to 29 February.
test.each([
  ['today', [2025, 3, 10], [2025, 3, 10]],
  ['last7Days', [2025, 3, 3], [2025, 2, 25]],
  ['last30Days', [2025, 3, 15], [2025, 2, 14]],
  ['last3Months', [2024, 5, 31], [2024, 2, 29]],
  ['last3Months', [2025, 12, 31], [2025, 9, 30]],
  ['last3Months', [2025, 1, 15], [2024, 10, 15]],
] as const)('%s on %j begins on %j', (preset, today, first) => {
  const [year, month, day] = today;
  // The 14:30 must affect neither bound.
  const bounds = resolveDateBounds(preset, new Date(year, month - 1, day, 14, 30));
  expect(bounds).toEqual({ since: seconds(first), until: seconds(today, 23, 59, 59) });
});

test('an unknown time gives no bounds', () => {
  expect(resolveDateBounds('yesterday')).toBeUndefined();
});
