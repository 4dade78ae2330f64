/*
 * Checks the order, caching and record form of the country lists, and the splitting of phone
 * numbers.
 */
import { getCountrySections, phoneCountries, splitE164 } from './countrySections';

test('popular countries come first, the rest in the order of the language', () => {
  const { popular, rest, all } = phoneCountries('tr_tr');
  expect(popular.map(({ code }) => code)).toEqual(['AZ', 'CA', 'TR', 'AE', 'GB', 'US']);
  const names = rest.map(({ name }) => name);
  // Turkish sorts Ç as a letter after C; English order would put Çekya before Curaçao.
  expect(names.indexOf('Çekya')).toBeGreaterThan(names.indexOf('Curaçao'));
  expect(names.indexOf('Çekya')).toBeLessThan(names.indexOf('Danimarka'));
  expect(all[2]).toEqual({ code: 'tr', name: 'Türkiye', flag: '🇹🇷', dial: '+90' });
  expect(all).toHaveLength(popular.length + rest.length);
});

test('a language has one list, whoever asks', () => {
  // Compares identity, not content: the second call must return the cached object.
  expect(getCountrySections('tr')).toBe(getCountrySections('tr'));
  expect(getCountrySections('tr').sections.filter(({ type }) => type === 'divider')).toHaveLength(
    1,
  );
});

test('a number is split behind its dial code', () => {
  // The dial code without its plus has two characters, so two are cut.
  expect(splitE164('+905012345678', '+90')).toEqual({ country_code: 90, number: '5012345678' });
});
