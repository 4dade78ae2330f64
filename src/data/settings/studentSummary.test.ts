import { usageRange } from './studentSummary';

it.each([
  // The first hours of 1 September in Turkey are still the last of August by UTC.
  ['2026-08-31T22:30:00Z', '2025-09-01', '2026-08-31'],
  ['2026-09-01T00:30:00Z', '2026-09-01', '2026-09-01'],
  ['2026-12-31T22:30:00Z', '2026-09-01', '2026-12-31'],
  ['2027-01-01T10:00:00Z', '2026-09-01', '2027-01-01'],
])('at %s the school year began on %s', (now, start_date, end_date) => {
  expect(usageRange('year', new Date(now))).toEqual({
    start_date,
    end_date,
    data_interval: 'month',
  });
});

it('goes back whole days', () => {
  const now = new Date('2026-03-03T10:00:00Z');
  expect(usageRange('7days', now).start_date).toBe('2026-02-24');
  expect(usageRange('4weeks', now).start_date).toBe('2026-02-03');
});
