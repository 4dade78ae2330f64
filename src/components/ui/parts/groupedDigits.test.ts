import { placeWithBehind, readGroupedEdit } from './groupedDigits';

/** The caret is written as "|". */
function edit(shown: string, typed: string, tookWhatFollowed = false) {
  const position = typed.indexOf('|');
  return readGroupedEdit(shown, typed.replace('|', ''), { position, tookWhatFollowed });
}

test.each([
  ['a digit goes where the caret stands', '532 345 67 8', '531|2 345 67 8', '5312 345 67 8', 7],
  ['Backspace behind a space takes the digit before it', '532 345', '532|345', '53345', 3],
  ['Delete before a space takes the digit behind it', '532 345', '532|345', '53245', 2],
  [
    'the same number pasted without its spaces stays whole',
    '532 345 67',
    '53234567|',
    '53234567',
    0,
  ],
])('%s', (name, shown, typed, text, digitsBehind) => {
  expect(edit(shown, typed, name.startsWith('Delete'))).toEqual({ text, digitsBehind });
});

test.each([
  ['532 345 67', 0, 10],
  ['532 345 67', 5, 3],
  ['532 345 67', 4, 5],
  ['532 345 67', 8, 0],
  ['+44 7400', 6, 1],
])('in %s the caret with %d digits behind it stands at %d', (shown, digitsBehind, place) => {
  expect(placeWithBehind(shown, digitsBehind)).toBe(place);
});
