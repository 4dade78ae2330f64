import { act, renderHook } from '@testing-library/react-native';
import { useOlderPageFailure, useOlderPageHold } from './olderPageFailure';

const query = {
  data: { pages: [1] },
  errorUpdateCount: 1,
  isFetchNextPageError: true,
  isFetchingNextPage: false,
  hasNextPage: true,
};

test('a failed older page is told of until another comes', () => {
  const flag = renderHook(useOlderPageFailure, { initialProps: query });
  expect(flag.result.current).toBe(true);
  flag.rerender({ ...query, isFetchNextPageError: false, data: { pages: [1, 2] } });
  expect(flag.result.current).toBe(false);
  flag.rerender({ ...query, data: { pages: [1, 2] } });
  expect(flag.result.current).toBe(false);
  flag.rerender({ ...query, data: { pages: [1, 2] }, errorUpdateCount: 2 });
  expect(flag.result.current).toBe(true);
});

test('it holds back the next ones until the student asks, and again after each failure', () => {
  const hold = renderHook(useOlderPageHold, { initialProps: query });
  expect(hold.result.current.isHeld).toBe(true);
  act(() => hold.result.current.release());
  expect(hold.result.current.isHeld).toBe(false);
  hold.rerender({ ...query, errorUpdateCount: 2 });
  expect(hold.result.current.isHeld).toBe(true);
});

test('what failed in one search does not hold back the next', () => {
  const hold = renderHook(
    ({ subject, ...pages }: typeof query & { subject: string }) => useOlderPageHold(pages, subject),
    { initialProps: { ...query, subject: 'fizik' } },
  );
  expect(hold.result.current.isHeld).toBe(true);
  hold.rerender({ ...query, subject: 'kimya', isFetchNextPageError: false, errorUpdateCount: 0 });
  expect(hold.result.current.isHeld).toBe(false);
  hold.rerender({ ...query, subject: 'kimya' });
  expect(hold.result.current.isHeld).toBe(true);
  hold.rerender({ ...query, subject: 'fizik' });
  expect(hold.result.current.isHeld).toBe(false);
});
