import { readLaunchLink } from '@/platform/launchLink';
import { runningBundle, updateRuntime } from '@/platform/updates';
import { takeLaunchMarker } from './launchMarker';
import { applyDownloadedUpdate, loadOtaChannel, restoreOtaUpdate } from './operations';
import { resetToEmbedded } from './resetToEmbedded';

jest.mock('@/platform/launchLink', () => ({ readLaunchLink: jest.fn(async () => null) }));
jest.mock('@/platform/updates', () => ({
  CHANNEL_KEY: 'channel',
  OTA_BASE_URL: 'https://updates.test',
  runningBundle: { channel: null, updateId: null, isEmbedded: true, runtimeVersion: '1.0.0' },
  updateRuntime: {
    check: jest.fn(),
    fetch: jest.fn(),
    reload: jest.fn(),
    setParameter: jest.fn(),
    overrideAddress: jest.fn(),
    readLog: jest.fn(),
  },
}));

const runtime = jest.mocked(updateRuntime);
const UPDATE = 'a1c4e7f0-2b5d-4e88-9c13-6f7a0b3d5e12';
const NOTHING = { isAvailable: false, isRollBack: false };

beforeEach(() => {
  jest.resetAllMocks();
  runtime.check.mockResolvedValue({ isAvailable: true, isRollBack: false });
  runtime.fetch.mockResolvedValue({ isNew: true, isRollBack: false, updateId: UPDATE });
  runtime.readLog.mockResolvedValue([]);
});

test('one operation runs at a time, and a refused name holds up nothing', async () => {
  await expect(loadOtaChannel('pr 12')).rejects.toThrow('invalid channel name: pr 12');
  await expect(restoreOtaUpdate('pr-12', 'A')).rejects.toThrow('invalid updateId: A');

  const first = loadOtaChannel('pr-12');
  const others = [loadOtaChannel('staging'), restoreOtaUpdate('pr-12', UPDATE)];
  for (const other of [...others, applyDownloadedUpdate()]) {
    expect(await other).toMatchObject({ applied: false, code: 'otaBusy', logs: [] });
  }
  expect(await first).toMatchObject({ applied: true, channel: 'pr-12', updateId: UPDATE });
  expect(runtime.setParameter.mock.calls).toEqual([
    ['rollback', null],
    ['channel', 'pr-12'],
  ]);
  expect(await loadOtaChannel(null)).toMatchObject({ applied: true });
});

test.each([
  ['pr-12', 'noUpdateAvailableOnServer', 'alreadyOnLatest'],
  ['staging', 'noUpdateAvailableOnServer', 'noUpdateAvailableOnServer'],
  [null, 'noUpdateAvailableOnServer', 'noUpdateAvailableOnServer'],
  ['pr-12', 'updateRejectedBySelectionPolicy', 'updateRejectedBySelectionPolicy'],
  ['pr-12', 'updatePreviouslyFailed', 'unknown'],
])('asked for %s on pr-12, "%s" means %s', async (channel, reason, code) => {
  jest.replaceProperty(runningBundle, 'channel', 'pr-12');
  runtime.check.mockResolvedValue({ ...NOTHING, reason });
  expect(await loadOtaChannel(channel)).toMatchObject({ applied: false, code });
  expect(runtime.fetch).not.toHaveBeenCalled();
});

test('only a 404 of its own means that nothing is published', async () => {
  for (const message of ['HTTP 404 ', 'No manifest published yet']) {
    runtime.check.mockRejectedValueOnce(new Error(message));
    expect(await loadOtaChannel('pr-12')).toMatchObject({ code: 'noUpdateAvailableOnServer' });
  }
  runtime.fetch.mockRejectedValueOnce(new Error('asset 14045 is broken'));
  await expect(loadOtaChannel('pr-12')).rejects.toThrow('14045');
});

test('a restored update is asked for at an address of its own', async () => {
  await restoreOtaUpdate('pr-12', UPDATE);
  const [address] = runtime.overrideAddress.mock.calls[0] ?? [];
  expect(address?.headers).toEqual({ channel: 'pr-12' });
  expect(address?.url).toMatch(
    /^https:\/\/updates\.test\/restore\?channel=pr-12&runtime=1\.0\.0&updateId=a1c4e7f0-.*&n=.{36}$/,
  );

  // It lasts over restarts: only a bundle that was found may keep it.
  expect(runtime.overrideAddress).toHaveBeenCalledTimes(1);
  runtime.check.mockRejectedValueOnce(new Error('no connection'));
  await expect(restoreOtaUpdate('pr-12', UPDATE)).rejects.toThrow('no connection');
  expect(runtime.overrideAddress).toHaveBeenLastCalledWith(null);

  runtime.overrideAddress.mockImplementation(() => {
    throw new Error('not allowed');
  });
  const refused = await restoreOtaUpdate('pr-12', UPDATE);
  expect(refused).toMatchObject({ code: 'rollbackUnsupportedByBinary' });
});

test('a failed restart is explained by the last lines that tell something', async () => {
  const lines = ['a', 'b', 'Updates state change: x', 'c', 'd', 'didLoadAsset y', 'e', 'f  \n g'];
  runtime.readLog.mockResolvedValue(lines.map((message) => ({ message, code: undefined })));
  runtime.reload.mockRejectedValue(new Error('no activity'));
  expect(await applyDownloadedUpdate()).toMatchObject({
    code: 'relaunchFailed',
    logs: ['reload: no activity', '· b', '· c', '· d', '· e', '· f g'],
  });
});

describe('going back to the installed bundle', () => {
  test.each([
    ['rollbackNoEmbeddedConfiguration', 'noEmbeddedBundle'],
    ['rollbackRejectedBySelectionPolicy', 'rejectedBySelectionPolicy'],
    [undefined, 'unknown'],
  ])('refused with "%s", it fails as %s and asks no more', async (answer, reason) => {
    runtime.check.mockResolvedValue({ ...NOTHING, reason: answer });
    expect(await resetToEmbedded()).toMatchObject({ applied: false, reason });
    expect(runtime.setParameter).toHaveBeenLastCalledWith('rollback', null);
    expect(runtime.reload).not.toHaveBeenCalled();
  });

  test('takes back the other address before it asks', async () => {
    runtime.check.mockResolvedValue({ isAvailable: false, isRollBack: true });
    runtime.fetch.mockResolvedValue({ isNew: false, isRollBack: true, updateId: null });
    expect(await resetToEmbedded()).toEqual({ applied: true });
    const [taken = 0] = runtime.overrideAddress.mock.invocationCallOrder;
    expect(taken).toBeLessThan(runtime.check.mock.invocationCallOrder[0] ?? 0);
  });
});

test.each([
  { name: 'a channel', run: () => loadOtaChannel('staging') },
  { name: 'a restored update', run: () => restoreOtaUpdate('pr-15', UPDATE) },
  { name: 'a downloaded update', run: applyDownloadedUpdate },
  { name: 'the installed bundle', run: resetToEmbedded },
])('the launch link is not followed again after a restart for $name', async ({ run }) => {
  runtime.check.mockResolvedValue({ isAvailable: true, isRollBack: true });
  const link = 'tovrin://load-ota?channel=pr-12&updateId=x';
  jest.mocked(readLaunchLink).mockResolvedValue(link);
  await run();
  expect(takeLaunchMarker('pr-12')).toBe(true);
  expect(takeLaunchMarker('pr-12')).toBe(false);

  await run();
  jest.useFakeTimers({ now: Date.now() + 121_000 });
  expect(takeLaunchMarker('pr-12')).toBe(false);
  jest.useRealTimers();
});
