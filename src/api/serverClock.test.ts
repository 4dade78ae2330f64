import { noteServerDate, toDeviceTime } from './serverClock';

test('server times follow the last answer that named its time', () => {
  const now = Date.UTC(2026, 2, 1, 10);
  expect(toDeviceTime(now)).toBe(now);
  noteServerDate(new Date(now + 300_000).toUTCString(), now);
  expect(toDeviceTime(now)).toBe(now - 300_000);
  for (const unreadable of [null, undefined, '', 'soon']) noteServerDate(unreadable, now);
  expect(toDeviceTime(now)).toBe(now - 300_000);
});
