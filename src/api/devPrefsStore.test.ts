import { networkStatus } from '@/utils/networkStatus';
import { appStorage } from '@/utils/storage';
import { isForceOffline, syncForcedOffline, useDevPrefsStore } from './devPrefsStore';

let mockIsNonProduction = true;

jest.mock('@/platform/buildIdentity', () => ({
  get isNonProductionBinary() {
    return mockIsNonProduction;
  },
}));

it('honours a stored switch on a developer’s binary alone', async () => {
  appStorage.setItem(
    'dev-prefs-storage',
    '{"state":{"forceOffline":true,"customTabBar":true,"webviewChatTimeline":true},"version":1}',
  );
  await useDevPrefsStore.persist.rehydrate();
  expect(useDevPrefsStore.getState()).toMatchObject({
    forceOffline: true,
    simulateUnprovenRegistration: false,
  });
  expect(appStorage.getItem('dev-prefs-storage')).not.toContain('customTabBar');

  mockIsNonProduction = false;
  syncForcedOffline();
  expect([isForceOffline(), networkStatus.getSnapshot().isOnline]).toEqual([false, true]);

  mockIsNonProduction = true;
  syncForcedOffline();
  expect([isForceOffline(), networkStatus.getSnapshot().isOnline]).toEqual([true, false]);
  useDevPrefsStore.getState().setForceOffline(false);
  expect(networkStatus.getSnapshot().isOnline).toBe(true);
});
