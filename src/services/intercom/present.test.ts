import { failureNotices } from '@/services/failureNotices';
import { presentSupportMessenger } from './present';

const mockMessenger = {
  isUserLoggedIn: jest.fn(async () => true),
  updateUser: jest.fn(async () => {}),
  present: jest.fn(async () => {}),
  presentConversation: jest.fn(async () => {}),
};

jest.mock('@/platform/messenger', () => ({ loadMessenger: () => mockMessenger }));

const onFailure = jest.fn();
failureNotices.subscribe(onFailure);

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(() => jest.advanceTimersByTimeAsync(700));

it('opens once for two quick presses', async () => {
  await Promise.all([presentSupportMessenger(), presentSupportMessenger()]);
  await jest.advanceTimersByTimeAsync(699);
  await presentSupportMessenger();
  expect(mockMessenger.present).toHaveBeenCalledTimes(1);
  await jest.advanceTimersByTimeAsync(1);
  await presentSupportMessenger();
  expect(mockMessenger.present).toHaveBeenCalledTimes(2);
});

it('opens its home when the conversation can’t be shown', async () => {
  mockMessenger.updateUser.mockRejectedValueOnce(new Error('offline'));
  mockMessenger.presentConversation.mockRejectedValueOnce(new Error('gone'));
  await presentSupportMessenger('77');
  expect(mockMessenger.presentConversation).toHaveBeenCalledWith('77');
  expect(mockMessenger.present).toHaveBeenCalledTimes(1);
  expect(onFailure).not.toHaveBeenCalled();
});

it('tells the student once when nobody is logged in and nothing opens', async () => {
  mockMessenger.isUserLoggedIn.mockResolvedValueOnce(false);
  mockMessenger.present.mockRejectedValueOnce(new Error('broken'));
  await presentSupportMessenger();
  expect(onFailure).toHaveBeenCalledTimes(1);
});
