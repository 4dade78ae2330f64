import { act, renderHook } from '@testing-library/react-native';
import type { LayoutChangeEvent } from 'react-native';
import {
  composeFabOfflineLift,
  navigatorInsetsFor,
  offlineStripReserveFor,
  useOfflineBannerLayout,
  useOfflineBannerVisibility,
  useReportOfflineBannerHeight,
} from './offlineBannerLayout';

const layoutOf = (height: number) => ({ nativeEvent: { layout: { height } } }) as LayoutChangeEvent;

it('does not let a banner that goes away clear the report of the next one', () => {
  const strip = renderHook(() => useReportOfflineBannerHeight('strip'));
  const pill = renderHook(() => useReportOfflineBannerHeight('pill'));
  strip.result.current(layoutOf(40));
  pill.result.current(layoutOf(28));
  strip.unmount();
  expect(useOfflineBannerLayout.getState()).toMatchObject({ variant: 'pill', height: 28 });
  expect(composeFabOfflineLift(useOfflineBannerLayout.getState())).toBe(40);
  pill.unmount();
  expect(useOfflineBannerLayout.getState().variant).toBeNull();
});

it('shows after 1.5 s offline and hides at once', () => {
  jest.useFakeTimers();
  const { result, rerender } = renderHook(useOfflineBannerVisibility, { initialProps: false });
  const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));
  pass(1000);
  rerender(true);
  rerender(false);
  pass(1499);
  expect(result.current).toBe(false);
  pass(1);
  expect(result.current).toBe(true);
  rerender(true);
  expect(result.current).toBe(false);
  jest.useRealTimers();
});

it.each([
  { what: 'a strip beneath the screens', reserve: 40, sheet: null, bottom: 0 },
  { what: 'a strip over a full-height sheet', reserve: 40, sheet: { stripHeight: 40 }, bottom: 40 },
  { what: 'no strip', reserve: 0, sheet: null, bottom: 24 },
])('leaves the right room at the bottom with $what', ({ reserve, sheet, bottom }) => {
  const padding = offlineStripReserveFor(reserve, sheet !== null, 'android');
  const insets = { top: 30, left: 0, right: 0, bottom: 24 };
  expect(navigatorInsetsFor(insets, padding, 'android', sheet)).toEqual({ ...insets, bottom });
});
