import { placeMenu } from './placement';

const phone = { width: 400, height: 800 };
const menu = { width: 200, height: 300 };

it.each([
  ['under the control', { left: 16, top: 50 }, menu, { left: 16, top: 90 }],
  ['inside the right edge', { left: 350, top: 50 }, menu, { left: 192, top: 90 }],
  ['above a control at the bottom', { left: 16, top: 700 }, menu, { left: 16, top: 400 }],
  [
    'over the control when it is as high as the window',
    { left: 16, top: 400 },
    { width: 200, height: 784 },
    { left: 16, top: 8 },
  ],
])('a menu stands %s', (_name, corner, size, expected) => {
  expect(placeMenu({ ...corner, width: 40, height: 40 }, size, phone)).toEqual(expected);
});
