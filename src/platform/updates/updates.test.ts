import * as Updates from 'expo-updates';
import { updateRuntime } from '.';

jest.mock('expo-updates', () => ({
  manifest: {},
  checkForUpdateAsync: jest.fn(),
  addUpdatesStateChangeListener: jest.fn(),
}));

test('a failed check says what the service answered, where the phone knows it', async () => {
  const remove = jest.fn();
  const subscribe = jest.mocked(Updates.addUpdatesStateChangeListener).mockReturnValue({ remove });
  const check = jest.mocked(Updates.checkForUpdateAsync);
  const rejection = new Error('Failed to check for update');

  check.mockRejectedValueOnce(rejection);
  await expect(updateRuntime.check()).rejects.toBe(rejection);

  check.mockImplementationOnce(async () => {
    const context = { checkError: new Error('not successful: no update for channel/runtime') };
    subscribe.mock.lastCall?.[0]({ context } as Updates.UpdatesNativeStateChangeEvent);
    throw rejection;
  });
  await expect(updateRuntime.check()).rejects.toThrow('no update for channel/runtime');
  expect(remove).toHaveBeenCalledTimes(2);
});
