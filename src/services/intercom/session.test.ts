import { student } from '../studentProfile.fixture';
import { buildIntercomAttributes } from './attributes';
import { useIntercomStore } from './intercomStore';
import { IDENTIFY_ABANDON_MS, logoutIntercom, syncIntercomIdentity } from './session';

const mockMessenger = {
  logIn: jest.fn(async () => {}),
  updateUser: jest.fn(async () => {}),
  logOut: jest.fn(async () => {}),
  isUserLoggedIn: jest.fn(async () => false),
  fetchHelpCenterCollections: jest.fn(async () => []),
  getUnreadConversationCount: jest.fn(async () => 3),
};

jest.mock('@/platform/messenger', () => ({ loadMessenger: () => mockMessenger }));

const identityOf = (profile: typeof student) => {
  const identity = buildIntercomAttributes(profile);
  if (!identity) throw new Error('The fixture has an id');
  return identity;
};
const identity = identityOf(student);
const inNextGrade = identityOf({ ...student, grade: '12' });

const unreadCount = () => useIntercomStore.getState().unreadCount;

const deferred = () => {
  let settle = () => {};
  const promise = new Promise<void>((resolve) => {
    settle = resolve;
  });
  return { promise, settle };
};

beforeEach(async () => {
  jest.useFakeTimers();
  await logoutIntercom();
  jest.clearAllMocks();
});

it('logs in once, updates what changes and reads the unread count until it settles', async () => {
  expect(await syncIntercomIdentity(identity)).toBe(true);
  await jest.advanceTimersByTimeAsync(1000);
  expect(await syncIntercomIdentity(identity)).toBe(true);
  expect(await syncIntercomIdentity(inNextGrade)).toBe(true);
  await jest.advanceTimersByTimeAsync(60_000);
  expect(mockMessenger.logIn).toHaveBeenCalledTimes(1);
  expect(mockMessenger.updateUser).toHaveBeenCalledTimes(1);
  expect(mockMessenger.getUnreadConversationCount).toHaveBeenCalledTimes(5);
  expect(unreadCount()).toBe(3);
});

it('ends the session at signing out, with its unread count and what is still to be read', async () => {
  await syncIntercomIdentity(identity);
  await logoutIntercom();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(mockMessenger.logOut).toHaveBeenCalledTimes(1);
  expect(mockMessenger.getUnreadConversationCount).toHaveBeenCalledTimes(1);
  expect(unreadCount()).toBe(0);
});

it.each([
  ['succeeds', null],
  ['is then found unreachable', Object.assign(new Error('unreachable'), { code: '901' })],
])('undoes a login that %s after the student signed out', async (_case, failure) => {
  const login = deferred();
  mockMessenger.logIn.mockReturnValueOnce(login.promise);
  if (failure) mockMessenger.fetchHelpCenterCollections.mockRejectedValueOnce(failure);
  const syncing = syncIntercomIdentity(identity);
  await jest.advanceTimersByTimeAsync(0);
  await logoutIntercom();
  expect(mockMessenger.logOut).not.toHaveBeenCalled();
  login.settle();
  expect(await syncing).toBe(false);
  expect(mockMessenger.logOut).toHaveBeenCalledTimes(1);
});

it('turns away a sync that was wanted before the student signed out', async () => {
  expect(await syncIntercomIdentity(identity, -1)).toBe(false);
  expect(mockMessenger.logIn).not.toHaveBeenCalled();
});

it('joins a running login and gives up one that hangs', async () => {
  const hanging = deferred();
  mockMessenger.logIn.mockReturnValueOnce(hanging.promise);
  const first = syncIntercomIdentity(identity);
  expect(syncIntercomIdentity(identity)).toBe(first);
  await jest.advanceTimersByTimeAsync(IDENTIFY_ABANDON_MS);
  expect(await syncIntercomIdentity(identity)).toBe(true);
  hanging.settle();
  expect(await first).toBe(false);
  expect(mockMessenger.logIn).toHaveBeenCalledTimes(2);
});

it('counts only "can’t reach us" as a failed login', async () => {
  mockMessenger.fetchHelpCenterCollections.mockRejectedValueOnce(new Error('no help centre'));
  expect(await syncIntercomIdentity(identity)).toBe(true);
  await logoutIntercom();
  mockMessenger.fetchHelpCenterCollections.mockRejectedValueOnce(
    Object.assign(new Error('unreachable'), { code: '901' }),
  );
  expect(await syncIntercomIdentity(identity)).toBe(false);
});
