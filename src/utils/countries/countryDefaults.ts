import type { CountryCodeEntry } from './countryCodes';

/** The countries that lists of countries put first, in this order. */
export const POPULAR_COUNTRY_CODES = ['AZ', 'CA', 'TR', 'AE', 'GB', 'US'] as const;

/** Stands in for a country that has no row in the table. */
export const DEFAULT_COUNTRY_FALLBACK: CountryCodeEntry = {
  code: 'TR',
  dial_code: '+90',
  flag: '🇹🇷',
  name: { en: 'Turkey' },
};
