import { renderHook } from '@testing-library/react-native';
import { useWeekRolloverRefetch } from './useWeekRolloverRefetch';

const week = {
  start: '2024-05-06T00:00:00+03:00',
  end: '2024-05-12T23:59:59+03:00',
  is_current: true,
};

test('a week that is over is read again once a day, unless the student chose it', () => {
  const refetch = jest.fn();
  const { rerender } = renderHook(
    ({ day, followsToday = true }: { day: number; followsToday?: boolean }) =>
      useWeekRolloverRefetch({ week, today: new Date(2024, 4, day), followsToday, refetch }),
    { initialProps: { day: 12 } },
  );
  expect(refetch).not.toHaveBeenCalled();
  rerender({ day: 13, followsToday: false });
  expect(refetch).not.toHaveBeenCalled();
  rerender({ day: 13 });
  rerender({ day: 13 });
  expect(refetch).toHaveBeenCalledTimes(1);
  rerender({ day: 14 });
  expect(refetch).toHaveBeenCalledTimes(2);
});
