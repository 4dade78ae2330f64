import { cssVariableName } from './useResolvedColors';

test.each([
  [' var(--border) ', '--color-border'],
  ['var(--color-primary)', '--color-primary'],
  ['var(--chart-3)', '--color-chart-3'],
  ['#ff0000', null],
  ['var(--a, red)', null],
  ['var(-- a)', null],
])('%s', (reference, name) => {
  expect(cssVariableName(reference)).toBe(name);
});
