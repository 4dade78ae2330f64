import { appStorage } from '@/utils/storage';
import { newcomer, student } from '../studentProfile.fixture';
import { buildCleverTapProfile } from './attributes';
import { LEGACY, sendLegacyCleverTap } from './legacyEvents';
import { recordCleverTapEvent } from './record';
import {
  endCleverTapSession,
  getCleverTapSessionEpoch,
  syncCleverTapIdentity,
  wasCleverTapIdentified,
} from './session';

const mockSdk = {
  onUserLogin: jest.fn(),
  profileSet: jest.fn(),
  setOptOut: jest.fn(),
  recordEvent: jest.fn(),
};
let mockLoaded: typeof mockSdk | null = mockSdk;

jest.mock('@/platform/crm', () => ({ loadSdk: () => mockLoaded }));

const sync = (profile: typeof student) => {
  const identity = buildCleverTapProfile(profile);
  if (!identity) throw new Error('The fixture has an id');
  return syncCleverTapIdentity(identity);
};

const names = () => mockSdk.recordEvent.mock.calls.map(([name]) => name);

beforeEach(() => {
  endCleverTapSession();
  mockLoaded = mockSdk;
  jest.clearAllMocks();
});

it('logs a student in once and only updates the profile afterwards', () => {
  expect(sync(student)).toBe(true);
  expect(sync(student)).toBe(true);
  expect(sync({ ...student, first_name: 'Ada Su' })).toBe(true);
  expect(mockSdk.onUserLogin).toHaveBeenCalledTimes(1);
  expect(mockSdk.profileSet).toHaveBeenLastCalledWith(
    expect.objectContaining({ first_name: 'Ada Su' }),
  );
  expect(sync(newcomer)).toBe(true);
  expect(mockSdk.onUserLogin).toHaveBeenCalledTimes(2);
});

it('stays silent from signing out to the next login, across restarts too', () => {
  sync(student);
  const epoch = getCleverTapSessionEpoch();
  endCleverTapSession();
  expect(mockSdk.profileSet).toHaveBeenLastCalledWith({ logged_in: false });
  expect(mockSdk.setOptOut).toHaveBeenLastCalledWith(true, false);
  expect(getCleverTapSessionEpoch()).toBe(epoch + 1);
  expect(wasCleverTapIdentified()).toBe(false);
  expect(appStorage.getItem('clevertap-emission-suppressed')).toBe('1');
  expect(recordCleverTapEvent('Any')).toBe(false);

  sync(student);
  expect(appStorage.getItem('clevertap-emission-suppressed')).toBeNull();
  expect(recordCleverTapEvent('Any')).toBe(true);
});

it('tries a failed login or opt-in again at the next sync', () => {
  mockSdk.onUserLogin.mockImplementationOnce(() => {
    throw new Error('offline');
  });
  expect(sync(student)).toBe(false);
  mockSdk.setOptOut.mockImplementationOnce(() => {
    throw new Error('offline');
  });
  expect(sync(student)).toBe(true);
  mockSdk.setOptOut.mockClear();
  sync(student);
  sync(student);
  expect(mockSdk.setOptOut.mock.calls).toEqual([[false, true]]);
});

it('does nothing without the SDK', () => {
  mockLoaded = null;
  expect(sync(student)).toBe(false);
  expect(recordCleverTapEvent('Any')).toBe(false);
  expect(() => endCleverTapSession()).not.toThrow();
});

it('keeps the latest 20 events for the student who signs in, and none for the next', () => {
  for (let number = 1; number <= 25; number += 1) sendLegacyCleverTap(`Event ${number}`);
  sync(student);
  expect(names()).toEqual(Array.from({ length: 20 }, (_, index) => `Event ${index + 6}`));

  endCleverTapSession();
  sendLegacyCleverTap(LEGACY.appLaunched);
  endCleverTapSession();
  mockSdk.recordEvent.mockClear();
  sync(newcomer);
  expect(mockSdk.recordEvent).not.toHaveBeenCalled();
});
