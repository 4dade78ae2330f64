import { isClosingRelease, isDownwardDrag } from './useDragDownToClose';

test.each([
  [20, 10, true],
  [20, 15, false],
  [12, 0, false],
  [-40, 0, false],
])('a move by %p down and %p sideways carries the video: %p', (dy, dx, isDrag) => {
  expect(isDownwardDrag({ dx, dy })).toBe(isDrag);
});

test.each([
  [100, 0.1, false],
  [130, 0, true],
  [40, 0.8, true],
])('a drag by %p let go at speed %p closes the video: %p', (dy, vy, closes) => {
  expect(isClosingRelease({ dy, vy })).toBe(closes);
});
