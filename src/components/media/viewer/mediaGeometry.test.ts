import { fittedSize } from './mediaGeometry';
import { withRetryParam } from './withRetryParam';

test.each([
  [2, 300, 600, 300, 150],
  [0.5, 300, 400, 200, 400],
  [1920 / 1080, 400, 800, 400, 225],
  [0, 300, 400, 0, 0],
  [1, 300, -20, 0, 0],
])(
  'an aspect of %p in %p × %p fits as %p × %p',
  (aspect, availableW, availableH, width, height) => {
    expect(fittedSize({ aspect, availableW, availableH })).toEqual({ width, height });
  },
);

test.each([
  ['page.png', 0, 'page.png'],
  ['page.png', 1, 'page.png?retry=1'],
  ['page.png?w=800', 2, 'page.png?w=800&retry=2'],
])('%s is loaded for the retry %p as %s', (address, retryCount, asked) => {
  expect(withRetryParam(address, retryCount)).toBe(asked);
});
