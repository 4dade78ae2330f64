import { noteServerDate, toDeviceTime } from './serverClock';

test('server times follow what answers tell of the server’s clock', () => {
  const now = Date.UTC(2026, 2, 1, 10);
  const answerAt = (ahead: number) => noteServerDate(new Date(now + ahead).toUTCString(), now);
  expect(toDeviceTime(now)).toBe(now);
  answerAt(300_000);
  expect(toDeviceTime(now)).toBe(now - 300_000);
  for (const unreadable of [null, undefined, '', 'soon']) noteServerDate(unreadable, now);
  expect(toDeviceTime(now)).toBe(now - 300_000);
  answerAt(298_000);
  expect(toDeviceTime(now)).toBe(now - 300_000);
  answerAt(0);
  expect(toDeviceTime(now)).toBe(now);
});
