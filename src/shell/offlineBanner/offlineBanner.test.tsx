import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { announce } from '@/platform/screenReader';
import { networkStatus } from '@/utils/networkStatus';
import { OfflineBanner } from './offlineBanner';
import { useOfflineBannerLayout } from './offlineBannerLayout';
import { offlineBannerRestingBottom, offlineBannerVariantFor } from './placement';

jest.mock('@/platform/screenReader', () => ({ announce: jest.fn() }));

const tab = (...route: string[]) => ['(app)', '(tabs)', ...route];

test.each([
  [['(app)', 'chat', '[id]'], false, 'strip'],
  [tab('inbox'), false, 'pill'],
  [tab('inbox'), true, 'strip'],
  [tab('inbox', 'archive'), true, 'pill'],
  [tab('calendar'), true, 'pill'],
] as const)('on %j with a split inbox %s it is a %s', (segments, usesSplitInbox, variant) => {
  expect(offlineBannerVariantFor(segments, usesSplitInbox)).toBe(variant);
});

test.each([
  ['pill', 0, 106],
  ['pill', 92, 198],
  ['strip', 0, 0],
  ['strip', 92, 92],
] as const)('a %s over a dock of %d rests at %d', (variant, dockSpace, bottom) => {
  expect(offlineBannerRestingBottom({ variant, dockSpace, windowBottom: 24 })).toBe(bottom);
});

describe('the notice', () => {
  beforeEach(() => {
    jest.useFakeTimers();
    networkStatus.setForcedOffline(false);
  });
  afterEach(() => jest.useRealTimers());

  const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));
  const setOffline = (offline: boolean) => act(() => networkStatus.setForcedOffline(offline));
  const notice = () => screen.queryByRole('alert');

  test('comes after a moment offline, is spoken once, and goes at once', () => {
    render(<OfflineBanner variant="pill" />);
    setOffline(true);
    wait(1499);
    setOffline(false);
    wait(5000);
    expect(notice()).toBeNull();
    expect(announce).not.toHaveBeenCalled();

    setOffline(true);
    wait(1500);
    expect(notice()).not.toBeNull();
    expect(announce).toHaveBeenCalledTimes(1);
    setOffline(false);
    expect(notice()).toBeNull();
  });

  test('tells others of its height only while it is on the screen', () => {
    render(<OfflineBanner variant="pill" />);
    setOffline(true);
    wait(1500);
    const layout = (height: number) =>
      fireEvent(screen.getByRole('alert'), 'layout', { nativeEvent: { layout: { height } } });
    layout(28);
    expect(useOfflineBannerLayout.getState()).toMatchObject({ variant: 'pill', height: 28 });

    screen.rerender(<OfflineBanner variant="strip" />);
    layout(40);
    expect(useOfflineBannerLayout.getState()).toMatchObject({ variant: 'strip', height: 40 });

    screen.rerender(<OfflineBanner variant="strip" hidden />);
    expect(useOfflineBannerLayout.getState()).toMatchObject({ variant: null, height: 0 });
  });
});
