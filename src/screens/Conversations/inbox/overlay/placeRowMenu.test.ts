import { placeRowMenu } from './placeRowMenu';

const WINDOW = { width: 400, height: 800, insets: { top: 24, bottom: 16 } };
const SIX_ROWS = { rowCount: 6, sectionCount: 2 };

test.each([
  ['below the row', { y: 100 }, SIX_ROWS, { top: 208, left: 152, isAbove: false }],
  ['above one near the end', { y: 600 }, SIX_ROWS, { top: 287, left: 152, isAbove: true }],
  [
    'over the row where there is no room for it',
    { y: 300 },
    { rowCount: 12, sectionCount: 2 },
    { top: 32, maxHeight: 744 },
  ],
  ['inside the window beside a narrow list', { y: 100, width: 200 }, SIX_ROWS, { left: 8 }],
])('the menu opens %s', (_, frame, size, place) => {
  const row = { x: 8, width: 384, height: 100, ...frame };
  expect(placeRowMenu(row, size, WINDOW)).toMatchObject(place);
});
