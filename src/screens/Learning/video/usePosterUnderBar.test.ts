import { partsOverPoster } from './usePosterUnderBar';

const phone = { barHeight: 91, insetsTop: 47, posterTop: 16, posterHeight: 200 };

test.each([
  ['at the top, the status lies over the poster as well', 0, [true, true, true]],
  ['what is scrolled away lies over nothing', 200, [false, false, false]],
  ['the close button is taller than the title', 130, [true, false, true]],
])('%s', (_, offsetY, over) => {
  const { title, close, status } = partsOverPoster({ ...phone, offsetY });
  expect([title, close, status]).toEqual(over);
});
