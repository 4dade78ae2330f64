import { onlineManager } from '@tanstack/react-query';
import type { ReachabilityReport } from '@/platform/network';
import { NetworkStatus } from './networkStatus';

function startWithSource() {
  let report: (state: ReachabilityReport) => void = () => {};
  const status = new NetworkStatus();
  status.start({
    addEventListener: (listener) => {
      report = listener;
      return () => {};
    },
  });
  const listener = jest.fn();
  status.subscribe(listener);
  return { status, listener, report: (state: ReachabilityReport) => report(state) };
}

it('takes only an explicit no for offline, and tells of changes alone', () => {
  const { status, listener, report } = startWithSource();
  report({ isConnected: null, isInternetReachable: undefined, type: 'wifi' });
  expect(status.getSnapshot()).toEqual({
    isOnline: true,
    isInternetReachable: true,
    connectionType: 'wifi',
  });
  report({ isConnected: true, isInternetReachable: true, type: 'wifi' });
  expect(listener).toHaveBeenCalledTimes(1);
  report({ isConnected: true, isInternetReachable: true, type: 'cellular' });
  expect(listener).toHaveBeenCalledTimes(2);
});

it('is offline while that is forced, whatever the device reports', () => {
  const { status, listener, report } = startWithSource();
  report({ isConnected: true, isInternetReachable: true, type: 'wifi' });
  status.setForcedOffline(true);
  status.setForcedOffline(true);
  expect(listener).toHaveBeenCalledTimes(2);
  report({ isConnected: true, isInternetReachable: false, type: 'wifi' });
  expect(status.getSnapshot()).toEqual({
    isOnline: false,
    isInternetReachable: false,
    connectionType: 'wifi',
  });
  expect(onlineManager.isOnline()).toBe(false);

  status.setForcedOffline(false);
  expect(status.getSnapshot()).toMatchObject({ isOnline: true, isInternetReachable: false });
  expect(onlineManager.isOnline()).toBe(true);
});
