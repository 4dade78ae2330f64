import { dotWindow } from './dotWindow';
import { panBounds, rotationFit } from './imageGeometry';

const available = { availableW: 380, availableH: 860 };
const wide = { ...available, fittedW: 380, fittedH: 190 };

test.each([
  [0, 1],
  [-90, 2],
  [180, 1],
  [270, 2],
])('a wide image turned by %p° fits a tall screen at %p times its size', (angleDeg, scale) => {
  expect(rotationFit({ ...wide, angleDeg })).toBeCloseTo(scale);
});

test('an image can be moved as far as it reaches beyond the screen, and no further', () => {
  expect(panBounds({ ...wide, scale: 1 })).toEqual({ x: 0, y: 0 });
  expect(panBounds({ ...wide, scale: 3 })).toEqual({ x: 380, y: 0 });
});

test.each([
  [10, 0, 0, 7],
  [10, 5, 2, 9],
  [10, 9, 3, 10],
  [10, -2, 0, 7],
  [7, 6, 0, 7],
])('of %p pages with page %p current, the dots from %p to %p show', (count, index, start, end) => {
  expect(dotWindow(count, index)).toEqual({ start, end });
});
