import { fetchChannels } from '@/data/updates/channels';
import { runningBundle, updateRuntime } from '@/platform/updates';
import { backgroundPreviewRefreshCheck, backgroundStagingUpdateCheck } from './backgroundChecks';

jest.mock('@/data/updates/channels', () => ({ fetchChannels: jest.fn() }));
jest.mock('@/platform/updates', () => ({
  runningBundle: { isEnabled: true, channel: null, updateId: 'one', requestChannel: null },
  updateRuntime: {
    check: jest.fn(async () => ({ isAvailable: true })),
    fetch: jest.fn(async () => ({ isNew: true })),
    setParameter: jest.fn(),
    overrideAddress: jest.fn(),
  },
}));

afterEach(() => jest.replaceProperty(runningBundle, 'channel', null));

test('each new bundle of the running preview is offered once', async () => {
  const publish = (updateId: string) =>
    jest.mocked(fetchChannels).mockResolvedValue([{ channel: 'pr-12', updateId }]);
  const isOffered = async () => (await backgroundPreviewRefreshCheck()).refreshAvailable;

  publish('two');
  expect(await isOffered()).toBe(false);
  jest.replaceProperty(runningBundle, 'channel', 'pr-12');
  publish('one');
  expect(await isOffered()).toBe(false);
  publish('two');
  expect([await isOffered(), await isOffered()]).toEqual([true, false]);
  publish('three');
  expect(await isOffered()).toBe(true);
  jest.mocked(fetchChannels).mockRejectedValue(new Error('HTTP 500'));
  expect(await isOffered()).toBe(false);
});

test('a staging bundle is downloaded for a staging build alone', async () => {
  expect(await backgroundStagingUpdateCheck()).toEqual({ fetched: false });
  expect(updateRuntime.setParameter).not.toHaveBeenCalled();
  jest.replaceProperty(runningBundle, 'requestChannel', 'staging');
  expect(await backgroundStagingUpdateCheck()).toEqual({ fetched: true });
  jest.mocked(updateRuntime.check).mockRejectedValue(new Error('offline'));
  expect(await backgroundStagingUpdateCheck()).toEqual({ fetched: false });
});
