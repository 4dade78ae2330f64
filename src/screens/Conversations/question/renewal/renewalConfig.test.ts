import {
  RENEWAL_BANNER_FLAG,
  RENEWAL_VIDEO_URL_KEY,
  resolveRenewalBannerConfig,
} from './renewalConfig';

test.each([
  ['https://a.tr/v.mp4', 'https://a.tr/v.mp4'],
  ['  HTTPS://a.tr/v.mp4 ', 'HTTPS://a.tr/v.mp4'],
  ['http://a.tr/v.mp4', undefined],
  ['http://localhost.a.tr/v.mp4', undefined],
  ['http://localhost:4000/v.mp4', 'http://localhost:4000/v.mp4'],
  ['https://a.tr/v .mp4', undefined],
  ['https://', undefined],
  [7, undefined],
])('of the address %p the video takes %p', (address, videoUrl) => {
  const config = { configs: { [RENEWAL_VIDEO_URL_KEY]: address } };
  expect(resolveRenewalBannerConfig(config)).toEqual({ enabled: true, videoUrl });
});

test('a country can switch the banner off', () => {
  const config = { feature_flags: { [RENEWAL_BANNER_FLAG]: false } };
  expect(resolveRenewalBannerConfig(config).enabled).toBe(false);
});
