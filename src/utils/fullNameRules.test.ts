import { cleanProviderName, fullNameViolation, normalizeFullName } from './fullNameRules';

const name = (first: number, last: number) => `${'a'.repeat(first)} ${'b'.repeat(last)}`;

test.each([
  ['', 'surname_required'],
  ['Deniz', 'surname_required'],
  ['Deniz\ufeffKaya', 'surname_required'],
  ['  Deniz   Kaya ', null],
  ['Deniz\u3000Kaya', null],
  ['Deniz\u0085Kaya', null],
  ['D Kaya', 'first_name_too_short'],
  ['Deniz K.', 'surname_too_short'],
  ['Deniz 12', 'surname_too_short'],
  [name(30, 150), null],
  [name(31, 2), 'first_name_too_long'],
  [`Ada ${name(27, 2)}`, 'first_name_too_long'],
  [name(2, 151), 'surname_too_long'],
  [name(31, 1), 'surname_too_short'],
  [`${'𐐷'.repeat(30)} Kaya`, null],
])('%j is judged as %s', (fullName, violation) => {
  expect(fullNameViolation(fullName)).toBe(violation);
});

test('names of providers lose what no name holds', () => {
  expect(cleanProviderName('Deniz 🌊 Kaya')).toBe('Deniz Kaya');
  expect(cleanProviderName('Ay-Şe O’Neill 2')).toBe('Ay-Şe O’Neill 2');
  expect(cleanProviderName('Ece ❤️ Ak 1️⃣')).toBe('Ece Ak 1');
  expect(cleanProviderName(null)).toBe('');
  expect(normalizeFullName(' \u0085 ')).toBe('');
});

test('names keep their vowel signs and accents, each in one form', () => {
  expect(cleanProviderName('नाम सिंह')).toBe('नाम सिंह');
  expect(cleanProviderName('Jose\u0301 S\u0327en')).toBe('Jos\u00e9 \u015een');
  expect(fullNameViolation(`${'e\u0301'.repeat(30)} Kaya`)).toBeNull();
});
