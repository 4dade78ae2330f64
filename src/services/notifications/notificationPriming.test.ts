import { act, renderHook } from '@testing-library/react-native';
import { useAuthStore } from '@/api/session/authStore';
import { reportTrack } from '@/services/analytics/report';
import { useNotificationPermissionStore } from '@/services/permissions/notificationPermissionStore';
import { resetNativeDismissClock, usePrimingStore } from '@/services/permissions/primingStore';
import { appStorage } from '@/utils/storage';
import { mayOffer } from './notificationOffer';
import { announceNotificationPermissionGranted } from './permissionBus';
import { useNotificationPriming } from './useNotificationPriming';

let mockIsProfileLoading = false;
let mockStatus = 0;

jest.mock('expo-router', () => ({
  router: { push: jest.fn() },
  useRootNavigationState: () => ({ key: 'root' }),
  useSegments: () => ['(app)', '(tabs)', 'inbox'],
}));
jest.mock('@/data/account/useStudentProfile', () => ({
  useStudentProfile: () => ({ isLoading: mockIsProfileLoading }),
}));
jest.mock('@/platform/permissions', () => ({ canRequestNotifications: true }));
jest.mock('@/platform/push', () => ({
  pushMessaging: { getAuthorizationStatus: async () => mockStatus },
}));
jest.mock('@/services/analytics/report', () => ({ reportTrack: jest.fn() }));

const priming = usePrimingStore.getState;
const offers = useNotificationPermissionStore.getState;
const wait = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms));

const setSignedIn = (isAuthenticated: boolean) =>
  act(() => useAuthStore.setState({ isAuthenticated }));

async function startConversation() {
  act(() => offers().requestPriming('conversation'));
  await wait();
}

/** What the student does with the sheet on screen. */
async function answerSheet(isGranted = false) {
  act(() => priming().settle(isGranted));
  await wait(600);
}

let unmount = () => {};

async function startApp({ isSignedIn }: { isSignedIn: boolean }) {
  setSignedIn(isSignedIn);
  unmount = renderHook(useNotificationPriming).unmount;
  await wait();
}

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['requestIdleCallback'] });
  jest.clearAllMocks();
  mockIsProfileLoading = false;
  mockStatus = 0;
  offers().clearPriming();
  offers().resetOffers();
  usePrimingStore.setState({ pending: null, launchCoverVisible: false });
  resetNativeDismissClock();
});

afterEach(() => {
  unmount();
  jest.useRealTimers();
});

it('offers notifications after the first conversation of a run, not after the second', async () => {
  await startApp({ isSignedIn: true });
  expect(priming().pending).toBeNull();
  await startConversation();
  expect(priming().pending).toMatchObject({ kind: 'notifications', entryPoint: 'conversation' });
  await answerSheet();
  expect(offers().offersUsed).toBe(1);
  expect(priming().reservations).toBe(0);

  await startConversation();
  expect(priming().pending).toBeNull();
  expect(reportTrack).toHaveBeenCalledTimes(2);
});

it.each([
  { trigger: 'auth', used: 0, last: null, restored: false, may: true },
  { trigger: 'auth', used: 1, last: 'an earlier run', restored: false, may: false },
  { trigger: 'auth', used: 1, last: null, restored: true, may: true },
  { trigger: 'conversation', used: 1, last: 'this run', restored: false, may: false },
  { trigger: 'conversation', used: 1, last: 'an earlier run', restored: false, may: true },
  { trigger: 'conversation', used: 2, last: 'an earlier run', restored: false, may: false },
] as const)('after $used offers, the last in $last, $trigger may offer: $may', (offer) => {
  const { trigger, used, last, restored, may } = offer;
  expect(mayOffer(trigger, used, last, restored, 'this run')).toBe(may);
});

it('offers after a sign-in once the cover is gone and the profile is there', async () => {
  usePrimingStore.setState({ launchCoverVisible: true });
  mockIsProfileLoading = true;
  await startApp({ isSignedIn: false });
  setSignedIn(true);
  act(() => priming().setLaunchCoverVisible(false));
  await wait(41_000);
  expect(priming()).toMatchObject({ pending: null, reservations: 1 });
  await wait(1000);
  expect(priming().pending?.entryPoint).toBe('auth');
  await answerSheet();
  expect(priming().reservations).toBe(0);
});

it('gives way to a step that somebody else is about to present', async () => {
  await startApp({ isSignedIn: true });
  let release = () => {};
  act(() => {
    release = priming().reserve();
  });
  await startConversation();
  expect(priming().pending).toBeNull();
  act(release);
  await wait();
  expect(priming().pending).not.toBeNull();
  await answerSheet();
});

it('drops the offer when the student signs out', async () => {
  mockIsProfileLoading = true;
  await startApp({ isSignedIn: false });
  setSignedIn(true);
  await wait();
  expect(priming().reservations).toBe(1);
  setSignedIn(false);
  await wait();
  expect(priming().reservations).toBe(0);
  expect(offers().pendingPrimingTrigger).toBe(false);
});

it('forgets earlier offers when notifications are granted during one', async () => {
  await startApp({ isSignedIn: true });
  await startConversation();
  announceNotificationPermissionGranted();
  await answerSheet(true);
  expect(offers()).toMatchObject({ offersUsed: 0, lastOfferSessionId: null });
});

it.each([
  { version: 3, stored: { explanationDeclinedAt: 5 }, offersUsed: 1 },
  { version: 3, stored: { explanationDeclinedAt: 5, unpromptedReoffersUsed: 9 }, offersUsed: 2 },
  { version: 2, stored: {}, offersUsed: 0 },
  { version: 4, stored: { offersUsed: 7, lastOfferSessionId: 3 }, offersUsed: 2 },
])('reads the record $stored of version $version', async ({ version, stored, offersUsed }) => {
  const record = JSON.stringify({ state: stored, version });
  appStorage.setItem('notification-permission-storage', record);
  await useNotificationPermissionStore.persist.rehydrate();
  expect(offers()).toMatchObject({ offersUsed, lastOfferSessionId: null, offerRestored: false });
});
