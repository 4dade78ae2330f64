import {
  formatNationalDigits,
  getMaxDigits,
  getPlaceholder,
  isCompleteMobileLength,
  stripTrunkPrefix,
} from './nationalNumber';

test.each([
  ['TR', 10, '501 234 56 78'],
  ['GB', 10, '7400 123456'],
  // Its example number is shorter than most mobile numbers of the country.
  ['MM', 10, '9 212 3456'],
  ['AQ', 15, ''],
])('%s takes up to %d digits, like %s', (country, digits, example) => {
  expect(getMaxDigits(country)).toBe(digits);
  expect(getPlaceholder(country)).toBe(example);
});

test.each([
  ['501', '501'],
  ['5012', '501 2'],
  ['5012345678', '501 234 56 78'],
  ['501234567890', '501 234 56 78 90'],
  ['', ''],
])('%s is shown as %s', (digits, shown) => {
  expect(formatNationalDigits(digits, 'TR')).toBe(shown);
});

test.each([
  ['0501', 'TR', '501'],
  ['00501', 'TR', '00501'],
  ['0', 'TR', '0'],
  ['0501', 'AQ', '0501'],
])('%s in %s is dialled abroad as %s', (digits, country, stripped) => {
  expect(stripTrunkPrefix(digits, country)).toBe(stripped);
});

test('a mobile number is complete by its digits alone', () => {
  const texts = ['501 234 56 78', '501 234 56 7', '', '+'];
  expect(texts.map((text) => isCompleteMobileLength(text, 'TR'))).toEqual([
    true,
    false,
    false,
    false,
  ]);
});
