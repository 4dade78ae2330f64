import { readContent } from './content';

type Lesson = { start_time: string; end_time: string; cover: string };

test('times are relative to today, by the clock of Turkey', () => {
  jest.useFakeTimers({ now: Date.parse('2027-01-04T22:07:00Z') });
  const lessons = readContent<Lesson[]>('plan/lessons.json', { startsOn: 5 });
  const running = lessons.find(
    ({ start_time, end_time }) =>
      Date.parse(start_time) <= Date.now() && Date.parse(end_time) > Date.now(),
  );

  // In Turkey the next day has begun.
  expect(lessons[0]?.start_time).toBe('2026-11-07T18:00:00+03:00');
  expect(running?.start_time).toMatch(/^2027-01-05T0\d:\d[05]:00\+03:00$/);
  expect(running?.cover).toMatch(/^\/files\/media\/covers\//);
});
