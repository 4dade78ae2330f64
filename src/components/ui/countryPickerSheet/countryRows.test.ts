import { popularRows, rowsOf, searchRows } from './countryRows';

const codes = (rows: ReturnType<typeof rowsOf>) => rows.map(({ country }) => country.code);
const turkish = rowsOf({ lang: 'tr' });

test.each([
  ['90', 'TR', true],
  ['+90', 'TR', true],
  [' 90', 'TR', false],
  ['türk', 'TR', true],
  ['turkiye', 'TR', true],
  ['ingiltere', 'GB', false],
  ['isvicre', 'CH', true],
])('a search for "%s" finds %s: %s', (text, code, isFound) => {
  expect(codes(searchRows(turkish, text)).includes(code)).toBe(isFound);
});

test('codes are taken in any case; popular countries keep the order of the table', () => {
  expect(codes(rowsOf({ lang: 'tr', showOnly: ['us', 'TR'], excludedCountries: ['tr'] }))).toEqual([
    'US',
  ]);
  expect(popularRows(['US', 'tr']).map(({ code }) => code)).toEqual(['TR', 'US']);
});
