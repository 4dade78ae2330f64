import { appStorage } from '@/utils/storage';

const mockModule = { getInstallReferrer: jest.fn() };
const mockReport = jest.fn();

jest.mock('@/platform/marketingEvents', () => ({ findInstallAttribution: () => mockModule }));
jest.mock('./ingestConfig', () => ({ readIngestConfig: () => ({ url: 'u', writeKey: 'k' }) }));
jest.mock('./report', () => ({ reportTrack: mockReport }));

/** The module remembers its attempt for one run of the app. */
const launch = () =>
  jest.isolateModulesAsync(async () => {
    jest.doMock('@/utils/storage', () => ({ appStorage }));
    const { recordInstallAttribution }: typeof import('./installAttribution') =
      require('./installAttribution');
    await recordInstallAttribution();
    await recordInstallAttribution();
  });

it('records where the install came from once, trying again at the next launch', async () => {
  const referrer = { installReferrer: 'utm_source=x', referrerClickTimestampSeconds: 0 };
  mockModule.getInstallReferrer
    .mockRejectedValueOnce(new Error('busy'))
    .mockResolvedValueOnce({ ...referrer, installBeginTimestampSeconds: Number.NaN })
    .mockResolvedValue({ ...referrer, installBeginTimestampSeconds: 1 });
  await launch();
  await launch();
  expect(mockReport).not.toHaveBeenCalled();

  await launch();
  await launch();
  expect(mockModule.getInstallReferrer).toHaveBeenCalledTimes(3);
  expect(mockReport.mock.calls).toEqual([
    [
      'Install Referrer Found',
      {
        referrer_url: 'utm_source=x',
        referrer_click_time: '1970-01-01T00:00:00.000Z',
        referrer_install_time: '1970-01-01T00:00:01.000Z',
      },
    ],
  ]);
});
