import type { CountryCodeEntry } from './countryCodes';

/** The country's name in a two-letter language, or in English. */
export const nameOfCountry = (country: CountryCodeEntry, language: string): string =>
  country.name[language] || country.name.en;
