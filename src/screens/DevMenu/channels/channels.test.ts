import { partitionPrPreviews } from './partitionPrPreviews';
import { relativeTime } from './relativeTime';

test('previews are told apart, and the running bundle is not offered', () => {
  const pr = (prNumber: number, more = {}) => ({
    channel: `pr-${prNumber}`,
    updateId: `${prNumber}`,
    prNumber,
    ...more,
  });
  const { open, merged } = partitionPrPreviews(
    [
      { channel: 'staging', updateId: '0' },
      pr(1),
      pr(2),
      pr(3, { prState: 'closed', prMerged: true }),
      pr(4, { prState: 'closed' }),
    ],
    '1',
    'pr-2',
  );
  expect(open).toEqual([{ ...pr(2), updateAvailable: true }]);
  expect(merged.map(({ channel, stateLabel }) => [channel, stateLabel])).toEqual([
    ['pr-3', 'merged'],
    ['pr-4', 'closed'],
  ]);
});

test.each([
  [-10, 'just now'],
  [59, 'just now'],
  [90, '2m ago'],
  [3599, '60m ago'],
  [5400, '2h ago'],
  [604_799, '7d ago'],
])('%d seconds ago reads "%s"', (seconds, text) => {
  jest.useFakeTimers({ now: Date.UTC(2026, 4, 4) });
  expect(relativeTime(new Date(Date.now() - seconds * 1000).toISOString())).toBe(text);
  expect(relativeTime('soon')).toBe('—');
  jest.useRealTimers();
});
