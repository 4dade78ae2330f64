import { renderHook } from '@testing-library/react-native';
import type { CounselorSlotsWeek } from '@/data/coaching/counselingRecords';
import { adaptSlotsToBookingData, isSlotAddress } from './bookingWeek';
import { useRefusalRefreshHold } from './useRefusalRefreshHold';

const today = new Date(2025, 0, 15, 22);
const at = (date: string) => `${date}T09:30:00+03:00`;

/** A week with one free time on each of the days; "!" means that a session is booked in it. */
function week(days: string): CounselorSlotsWeek {
  const free = days.replace('!', '').split(' ').filter(Boolean);
  return {
    prev_week: null,
    next_week: null,
    selected_week: '3',
    current_week: '3',
    week_start_date: '2025-01-13',
    week_end_date: '2025-01-19',
    academic_year_last_date: null,
    dates: free.map((day) => ({ date: `2025-01-${day}`, times: [at(`2025-01-${day}`)] })),
    session: days.includes('!') ? {} : null,
  };
}

test.each([
  ['none', ['15 16', '']],
  ['weekly-session-used', ['!']],
  ['weekly-session-used', ['!', '!']],
  ['other-week-bookable', ['!', '21']],
  ['none', ['', '21']],
  ['no-bookable-week', ['!', '']],
  ['only-past-days', ['14 15', '']],
  ['coach-unavailable', ['', '']],
])('%s: why there is nothing to choose in %j', (reason, weeks) => {
  const adapt = (isSettled: boolean) =>
    adaptSlotsToBookingData(weeks.map(week), today, isSettled).emptyWeekReason;
  expect(adapt(true)).toBe(reason);
  expect(adapt(false)).toBe('none');
});

test('today can not be chosen, and a refused time stays in sight', () => {
  const refused = at('2025-01-16');
  const { availability, defaultDate } = adaptSlotsToBookingData(
    [week('15 16'), week('21')],
    today,
    true,
    refused,
  );
  expect(defaultDate).toEqual(new Date(2025, 0, 16));
  expect(availability.map(({ slots }) => slots)).toEqual([
    [{ value: refused, label: '09:30', disabled: true }],
    [{ value: at('2025-01-21'), label: '09:30' }],
  ]);
});

test('after a refusal nothing can be chosen until the times have been read again, once', () => {
  type Props = [refusedStart: string | undefined, isRefreshing: boolean, week?: string];
  const hold = renderHook((props: Props) => useRefusalRefreshHold(props[0], props[1], props[2]), {
    initialProps: [undefined, true] as Props,
  });
  const steps: [Props, boolean][] = [
    [['a', false], false],
    [['a', true], true],
    [['a', true, 'next'], false],
    [['a', true], true],
    [['a', false], false],
    [['a', true], false],
    [['b', true], true],
  ];
  for (const [props, isHeld] of steps) {
    hold.rerender(props);
    expect([props, hold.result.current]).toEqual([props, isHeld]);
  }
});

test.each([
  ['2025-01-16', at('2025-01-16'), true],
  ['foo', at('2025-01-16'), false],
  ['2025-02-30', at('2025-03-02'), false],
  ['2025-01-16', 'foo', false],
  ['2025-01-16', '2025-01-16T99:99', false],
  ['2025-01-16', at('2025-01-17'), false],
])('a link to %s, %s names a slot: %s', (day, start, isSlot) => {
  expect(isSlotAddress(day, start)).toBe(isSlot);
});
