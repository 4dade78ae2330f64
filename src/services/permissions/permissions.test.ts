import { router } from 'expo-router';
import { AppState, type AppStateStatus } from 'react-native';
import { useAuthStore } from '@/api/session/authStore';
import { isFlagEnabled } from '@/data/configuration/featureFlags';
import type { PermissionAnswer } from '@/platform/permissions';
import { reportTrack } from '@/services/analytics/report';
import { onNotificationPermissionGranted } from '@/services/notifications/permissionBus';
import { requestNotificationPermission } from '@/services/notifications/permissionGate';
import { ensurePermission, onForeground, type PermissionKind, readPermission } from '.';
import { selectPrimingBusy, usePrimingStore } from './primingStore';

const no: PermissionAnswer = {
  granted: false,
  limited: false,
  undetermined: false,
  canAskAgain: true,
};
const yes = { ...no, granted: true };

const mockSystem = {
  canRequestNotifications: true,
  rationale: null as boolean | null,
  /** Null in a build without the messaging service. */
  pushStatus: 0 as number | null,
  read: jest.fn<Promise<PermissionAnswer>, [PermissionKind]>(),
  request: jest.fn<Promise<PermissionAnswer>, [PermissionKind]>(),
};

jest.mock('@/platform/permissions', () => ({
  get canRequestNotifications() {
    return mockSystem.canRequestNotifications;
  },
  readNotificationRationale: async () => mockSystem.rationale,
  readSystemPermission: (kind: PermissionKind) => mockSystem.read(kind),
  requestSystemPermission: (kind: PermissionKind) => mockSystem.request(kind),
}));
jest.mock('@/platform/push', () => ({
  pushMessaging: {
    getAuthorizationStatus: async () => {
      if (mockSystem.pushStatus === null) throw new Error('This build has no push messaging');
      return mockSystem.pushStatus;
    },
  },
}));
jest.mock('@/services/analytics/report', () => ({ reportTrack: jest.fn() }));

const push = jest.spyOn(router, 'push').mockImplementation(() => {});
const reported = () =>
  jest
    .mocked(reportTrack)
    .mock.calls.map(([event, { outcome } = {}]) => (outcome ? `${event}: ${outcome}` : event));
const priming = usePrimingStore.getState;
const settle = () => new Promise((resolve) => setTimeout(resolve, 0));

beforeEach(() => {
  jest.clearAllMocks();
  Object.assign(mockSystem, { canRequestNotifications: true, rationale: null, pushStatus: 0 });
  mockSystem.read.mockResolvedValue(no);
  mockSystem.request.mockResolvedValue(no);
  usePrimingStore.setState({ pending: null });
});

it.each<{ kind: PermissionKind; answer: Partial<PermissionAnswer>; state: string }>([
  { kind: 'camera', answer: { canAskAgain: false }, state: 'requestable' },
  { kind: 'photoLibrary', answer: { limited: true }, state: 'granted' },
  { kind: 'tracking', answer: { canAskAgain: false, undetermined: true }, state: 'requestable' },
  { kind: 'tracking', answer: { canAskAgain: false }, state: 'blocked' },
])('reads $kind as $state for $answer', async ({ kind, answer, state }) => {
  mockSystem.read.mockResolvedValue({ ...no, ...answer });
  expect(await readPermission(kind)).toBe(state);
});

it.each([
  { pushStatus: 1, answer: no, state: 'granted' },
  { pushStatus: 0, answer: yes, state: 'requestable' },
  { pushStatus: null, answer: yes, state: 'granted' },
  { pushStatus: null, answer: no, state: 'requestable' },
])('notifications read as $state with the messaging status $pushStatus', async (row) => {
  mockSystem.pushStatus = row.pushStatus;
  mockSystem.read.mockResolvedValue(row.answer);
  expect(await readPermission('notifications')).toBe(row.state);
});

it.each([
  { what: 'granted', answer: yes, pushStatus: 1, state: 'granted' },
  { what: 'granted while the app stays muted', answer: yes, pushStatus: 0, state: 'blocked' },
  { what: 'refused', answer: no, state: 'requestable' },
  {
    what: 'refused again',
    answer: { ...no, canAskAgain: false },
    rationale: true,
    state: 'requestable',
  },
  { what: 'refused without a dialog', answer: { ...no, canAskAgain: false }, state: 'blocked' },
  { what: 'asked on an old phone', canRequestNotifications: false, answer: yes, state: 'blocked' },
])('notifications $what are $state', async ({ what: _, answer, state, ...system }) => {
  Object.assign(mockSystem, system);
  mockSystem.request.mockResolvedValue(answer);
  const onGranted = jest.fn();
  const unsubscribe = onNotificationPermissionGranted(onGranted);
  expect(await requestNotificationPermission()).toBe(state);
  expect(onGranted).toHaveBeenCalledTimes(state === 'granted' ? 1 : 0);
  unsubscribe();
});

describe('a feature that needs a permission', () => {
  it('goes on at once when it is granted', async () => {
    mockSystem.read.mockResolvedValue(yes);
    expect(await ensurePermission('camera', 'composer')).toBe(true);
    expect(push).not.toHaveBeenCalled();
    expect(reported()).toEqual(['Permission Priming Offered']);
    expect(selectPrimingBusy(priming())).toBe(false);
  });

  it('waits for the sheet, which nobody else can open meanwhile', async () => {
    const first = ensurePermission('camera', 'composer');
    expect(await ensurePermission('photoLibrary', 'composer')).toBe(false);
    await settle();
    expect(push).toHaveBeenCalledWith('/permission-priming');
    expect(priming()).toMatchObject({
      reservations: 0,
      pending: { kind: 'camera', face: 'explain' },
    });
    expect(await ensurePermission('photoLibrary', 'composer')).toBe(false);
    priming().settle(true);
    expect(await first).toBe(true);
    expect(reported()).toEqual(['Permission Priming Offered']);
  });

  it('is shown the way to the settings where the system has no dialog', async () => {
    mockSystem.canRequestNotifications = false;
    void ensurePermission('notifications', 'auth');
    await settle();
    expect(priming().pending?.face).toBe('refused');
  });

  it.each([
    { what: 'can not be read', read: () => mockSystem.read.mockRejectedValue(new Error('down')) },
    {
      what: 'has no sheet',
      read: () =>
        push.mockImplementationOnce(() => {
          throw new Error('no route');
        }),
    },
  ])('asks the system itself when the permission $what', async ({ read }) => {
    read();
    expect(await ensurePermission('camera', 'composer')).toBe(false);
    expect(reported()).toEqual([
      'Permission Priming Offered',
      'Permission Priming Resolved: denied',
    ]);
    expect(selectPrimingBusy(priming())).toBe(false);
  });

  it('goes on when the system can not ask, and meets its own handling', async () => {
    mockSystem.read.mockRejectedValue(new Error('down'));
    mockSystem.request.mockRejectedValue(new Error('down'));
    expect(await ensurePermission('camera', 'composer')).toBe(true);
  });

  it('is refused when the session ends before the sheet has come up', async () => {
    useAuthStore.setState({ isAuthenticated: true });
    const asked = ensurePermission('camera', 'composer');
    await settle();
    useAuthStore.setState({ isAuthenticated: false });
    expect(await asked).toBe(false);
    expect(selectPrimingBusy(priming())).toBe(false);
  });
});

it('tells a return from the background from one after a system dialog', () => {
  let change = (_state: AppStateStatus) => {};
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    change = listener as typeof change;
    return { remove: () => {} } as ReturnType<typeof AppState.addEventListener>;
  });
  const callback = jest.fn();
  onForeground(callback);
  for (const state of [
    'active',
    'inactive',
    'active',
    'inactive',
    'background',
    'active',
  ] as const) {
    change(state);
  }
  expect(callback.mock.calls.slice(-2)).toEqual([[false], [true]]);
});

it.each<{ flags?: Record<string, boolean>; enabled: boolean }>([
  { enabled: true },
  { flags: {}, enabled: true },
  { flags: { GATE: false }, enabled: false },
  { flags: { GATE: 'false' as unknown as boolean }, enabled: true },
])('a gate with the flags $flags is enabled: $enabled', ({ flags, enabled }) => {
  expect(isFlagEnabled({ feature_flags: flags }, 'GATE')).toBe(enabled);
});
