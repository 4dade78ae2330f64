import { act, renderHook } from '@testing-library/react-native';
import { ApiError } from '@/api/ApiError';
import { useAwaitedScreens } from '@/components/navigation/featureScreens';
import { usePrimingStore } from '@/services/permissions/primingStore';
import { type AppInitSignals, launchProfileFailure } from './launchSignals';
import { useAppInitDismissal } from './useAppInitDismissal';

const ready: AppInitSignals = {
  navKey: 'root',
  isHydrated: true,
  isCountryDetected: true,
  isCacheRestored: true,
  isAuthenticated: true,
  isRestoringSession: false,
  isCarryingOverSession: false,
  hasUser: true,
  isUserLoading: false,
  isUserError: false,
  userError: null,
  isTabConfigReady: true,
};
const signedOut = { ...ready, isAuthenticated: false, hasUser: false };

function launch(initial: AppInitSignals) {
  const view = renderHook((signals: AppInitSignals) => useAppInitDismissal(signals), {
    initialProps: initial,
  });
  return {
    ...view,
    cover: () => {
      const { isCoverVisible, isInitDismissed } = view.result.current;
      if (isInitDismissed) return 'gone';
      return isCoverVisible ? 'covering' : 'fading';
    },
    wait: (ms: number) => act(() => void jest.advanceTimersByTime(ms)),
  };
}

beforeEach(() => {
  jest.useFakeTimers();
  useAwaitedScreens.setState(0, true);
  usePrimingStore.setState({
    pending: null,
    launchGateSettled: false,
    academicGateSettled: false,
    launchCoverVisible: true,
  });
});
afterEach(() => jest.useRealTimers());

it('fades at once for a stranger', () => {
  const { cover, wait } = launch(signedOut);
  expect(cover()).toBe('fading');
  expect(usePrimingStore.getState().launchCoverVisible).toBe(false);
  wait(350);
  expect(cover()).toBe('gone');
});

it('waits for the launch gates, but no longer than their budget', () => {
  const patient = launch(ready);
  patient.wait(1999);
  expect(patient.cover()).toBe('covering');
  patient.wait(1);
  expect(patient.cover()).toBe('fading');
  patient.unmount();

  const prompt = launch(ready);
  prompt.wait(500);
  act(() => usePrimingStore.setState({ launchGateSettled: true, academicGateSettled: true }));
  expect(prompt.cover()).toBe('fading');
});

it('gives the gates a new budget after a tracking question', () => {
  const { cover, wait } = launch(ready);
  const question = {
    kind: 'tracking',
    entryPoint: 'launch',
    face: 'explain',
    resolve() {},
  } as const;
  act(() => usePrimingStore.setState({ pending: question }));
  wait(5000);
  expect(cover()).toBe('covering');
  act(() => usePrimingStore.setState({ pending: null }));
  wait(1999);
  expect(cover()).toBe('covering');
  wait(1);
  expect(cover()).toBe('fading');
});

it('leaves after 15 seconds when the start never gets ready', () => {
  const { cover, wait } = launch({ ...ready, isCacheRestored: false });
  wait(14_999);
  expect(cover()).toBe('covering');
  wait(1);
  expect(cover()).toBe('gone');
});

it('stays for as long as the first screen is on its way', () => {
  const { cover, wait } = launch(signedOut);
  act(() => useAwaitedScreens.setState(1, true));
  wait(60_000);
  expect(cover()).toBe('covering');
  act(() => useAwaitedScreens.setState(0, true));
  expect(cover()).toBe('fading');
});

it('comes back while an expired session is renewed', () => {
  const { cover, wait, rerender } = launch(signedOut);
  wait(350);
  rerender({ ...ready, isRestoringSession: true });
  expect(cover()).toBe('covering');
  act(() => usePrimingStore.setState({ launchGateSettled: true, academicGateSettled: true }));
  rerender(ready);
  expect(cover()).toBe('fading');
});

describe('a profile that could not be read', () => {
  const failing = { ...ready, hasUser: false, isUserError: true };

  it.each([
    [new ApiError(500, ''), 'server'],
    [new ApiError(429, ''), 'rate_limited'],
    [new TypeError('Network request failed'), 'offline'],
    [new ApiError(403, '', '{"error":"account_disabled"}'), null],
  ])('%s is shown as %s', (userError, shown) => {
    const { result } = launch({ ...failing, userError });
    expect(result.current.profileLoadFailure).toBe(shown);
  });

  it('is not missing offline before the records on the device have been read', () => {
    const signals = { ...ready, hasUser: false, isCacheRestored: false };
    expect(launchProfileFailure(signals, false)).toBeNull();
    expect(launchProfileFailure({ ...signals, isCacheRestored: true }, false)).toBe('offline');
  });

  it('keeps the cover for as long as it lasts', () => {
    const { cover, wait, rerender } = launch({ ...failing, userError: new ApiError(500, '') });
    wait(60_000);
    expect(cover()).toBe('covering');
    act(() => usePrimingStore.setState({ launchGateSettled: true, academicGateSettled: true }));
    rerender(ready);
    expect(cover()).toBe('fading');
  });
});
