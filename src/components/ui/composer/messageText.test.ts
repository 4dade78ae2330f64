import { composerMaxHeight, wasCutAtLimit } from './messageText';

test('the field grows to five lines, but leaves most of a small window free', () => {
  expect(composerMaxHeight(16, 1, 800)).toBe(120);
  expect(composerMaxHeight(16, 2, 600)).toBe(210);
});

test.each([
  ['a paste that was cut', 2048, 0, true],
  ['the last character typed', 2048, 2047, false],
  ['a change of a full message', 2048, 2048, false],
  ['a paste that fits', 2000, 0, false],
])('%s', (_name, length, lengthBefore, wasCut) => {
  expect(wasCutAtLimit('x'.repeat(length), 'x'.repeat(lengthBefore))).toBe(wasCut);
});
