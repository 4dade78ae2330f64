import { placeBubbleMenu } from './placeBubbleMenu';

const WINDOW = { width: 400, height: 800 };

test.each([
  ['above the bubble', { y: 300, height: 60 }, 48, { top: 240, right: 50 }],
  ['below one near the top', { y: 40, height: 60 }, 48, { top: 112, right: 50 }],
  ['inside the window on a tall one', { y: 20, height: 760 }, 48, { top: 740, right: 50 }],
  ['at the top when it is too tall', { y: 300, height: 60 }, 790, { top: 12, right: 50 }],
  ['clear of the right edge', { y: 300, height: 60, x: 145 }, 48, { top: 240, right: 12 }],
])('the menu opens %s', (_, anchor, menuHeight, place) => {
  const bubble = { x: 100, width: 250, ...anchor };
  expect(placeBubbleMenu(bubble, WINDOW, menuHeight)).toEqual(place);
});
