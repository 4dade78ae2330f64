import { type CountryCodeEntry, countryCodes } from '@/utils/countries/countryCodes';
import { nameOfCountry } from '@/utils/countries/nameOfCountry';

export interface CountryRow {
  country: CountryCodeEntry;
  name: string;
  /** The name in lower case, as it is and without accents. */
  searchNames: readonly string[];
}

export const removeDiacritics = (text: string): string =>
  text.normalize('NFD').replace(/[\u0300-\u036f]/g, '');

const upperCase = (codes: readonly string[] = []) => codes.map((code) => code.toUpperCase());

export function countriesRemover(excludedCountries?: readonly string[]): CountryCodeEntry[] {
  const excluded = upperCase(excludedCountries);
  return countryCodes.filter(({ code }) => !excluded.includes(code));
}

export function popularRows(
  popularCountries: readonly string[],
  excludedCountries?: readonly string[],
): CountryCodeEntry[] {
  const popular = upperCase(popularCountries);
  return countriesRemover(excludedCountries).filter(({ code }) => popular.includes(code));
}

interface RowOptions {
  lang: string;
  excludedCountries?: readonly string[];
  showOnly?: readonly string[];
}

/** In the order of the country table. */
export function rowsOf({ lang, excludedCountries, showOnly }: RowOptions): CountryRow[] {
  const only = upperCase(showOnly);
  return countriesRemover(excludedCountries)
    .filter(({ code }) => only.length === 0 || only.includes(code))
    .map((country) => {
      const name = nameOfCountry(country, lang);
      const lowerCase = name.toLowerCase();
      return { country, name, searchNames: [lowerCase, removeDiacritics(lowerCase)] };
    });
}

export function sortByName(rows: readonly CountryRow[]): CountryRow[] {
  const { compare } = new Intl.Collator();
  return [...rows].sort((a, b) => compare(a.name, b.name));
}

/** Finds countries by a part of their dial code or of their name. */
export function searchRows(
  rows: readonly CountryRow[],
  dialCode: string,
  name: string = dialCode,
): CountryRow[] {
  const lowerCase = name.toLowerCase();
  return rows.filter(
    ({ country, searchNames }) =>
      country.dial_code.includes(dialCode) ||
      searchNames.some((searchName) => searchName.includes(lowerCase)),
  );
}
