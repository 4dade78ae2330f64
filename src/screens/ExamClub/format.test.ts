import { formatDelta, formatNet, formatPercentile, formatRank, formatScore } from './format';

test.each([
  [formatNet(12.5, 'tr_tr'), '12,50'],
  [formatNet(-3.456, 'en_us'), '-3.46'],
  [formatNet(1234.5, 'tr_tr'), '1.234,50'],
  [formatNet(Number.NaN, 'en_us'), undefined],
  [formatScore(0, 'en_us'), '0.00'],
  [formatRank(2.5, 'en_us'), '3'],
  [formatPercentile(85.27, 'tr_tr'), '%85,3'],
  [formatPercentile(9.04, 'en_us'), '9.0%'],
  [formatPercentile(null, 'en_us'), undefined],
  [formatDelta(3.456, 'en_us', 'net'), '+3.46'],
  [formatDelta(-1.25, 'tr_tr', 'net'), '-1,25'],
  [formatDelta(2.1, 'en_us', 'percentile'), '+2.1'],
  [formatDelta(-3, 'en_us', 'rank', { unsigned: true }), '3'],
  [formatDelta(0, 'en_us', 'net'), '0.00'],
])('%s is written as %s', (written, expected) => expect(written).toBe(expected));
