import { formatDuration } from './minutesAndSeconds';

test('a duration has minutes and seconds, however long it is', () => {
  expect([-3, 59.6, 3725].map(formatDuration)).toEqual(['0:00', '1:00', '62:05']);
});
