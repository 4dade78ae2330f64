import { offsetAboveKeyboard } from './offsetAboveKeyboard';

const list = {
  viewportHeight: 700,
  contentEnd: 2000,
  clearance: 84,
  reserveSize: 0,
  cover: 0,
  isAtEnd: true,
};

test.each([
  ['the end rises with the keyboard', { offset: 1384, cover: 300 }, 1600],
  ['after the clear space below it is used up', { offset: 1384, cover: 60 }, 1384],
  ['and comes down with it', { offset: 1600, cover: 100 }, 1484],
  ['to where the list ends', { offset: 1600, cover: 0 }, 1384],
  ['a reader is left alone', { offset: 900, cover: 300, isAtEnd: false }, 900],
  [
    'a question keeps its place above its answer',
    { offset: 1884, cover: 300, reserveSize: 500 },
    1884,
  ],
  ['also when the keyboard closes', { offset: 1884, cover: 0, reserveSize: 500 }, 1884],
  ['a short thread stays', { offset: 0, cover: 300, contentEnd: 200 }, 0],
])('%s', (_, change, expected) => {
  expect(offsetAboveKeyboard({ ...list, ...change })).toBe(expected);
});
