import { isSupportedCountry } from '@/utils/phone/phoneLibrary';
import { type CountryCodeEntry, countryCodes } from './countryCodes';
import { POPULAR_COUNTRY_CODES } from './countryDefaults';
import { nameOfCountry } from './nameOfCountry';

export type CountrySection =
  { type: 'country'; item: CountryCodeEntry } | { type: 'divider'; item: null };

export interface CountrySections {
  /** The popular countries, one divider, the rest. */
  sections: readonly CountrySection[];
  getLocalizedName: (country: CountryCodeEntry) => string;
}

export interface PhoneCountry {
  /** Upper case in `popular` and `rest`, lower case in `all`. */
  code: string;
  name: string;
  flag: string;
  /** With its "+". */
  dial: string;
}

const sectionsByLanguage = new Map<string, CountrySections>();

/** The countries whose numbers can be checked, as lists show them. One result for each language. */
export function getCountrySections(language = 'en'): CountrySections {
  const known = sectionsByLanguage.get(language);
  if (known) return known;

  const getLocalizedName = (country: CountryCodeEntry) => nameOfCountry(country, language);
  const { compare } = new Intl.Collator(language);
  const countries = countryCodes
    .filter(({ code }) => isSupportedCountry(code))
    .sort((a, b) => compare(getLocalizedName(a), getLocalizedName(b)));

  const popularCodes: readonly string[] = POPULAR_COUNTRY_CODES;
  const popular = popularCodes.flatMap((code) => countries.filter((item) => item.code === code));
  const rest = countries.filter(({ code }) => !popularCodes.includes(code));
  const asCountry = (item: CountryCodeEntry) => ({ type: 'country', item }) as const;

  const result: CountrySections = {
    sections: [...popular.map(asCountry), { type: 'divider', item: null }, ...rest.map(asCountry)],
    getLocalizedName,
  };
  sectionsByLanguage.set(language, result);
  return result;
}

/** The same lists as plain records, for an app locale such as "tr_tr". */
export function phoneCountries(locale: string): Record<'popular' | 'rest' | 'all', PhoneCountry[]> {
  const { sections, getLocalizedName } = getCountrySections(locale.split('_')[0]);
  const toPhoneCountries = (part: readonly CountrySection[]) =>
    part.flatMap(({ item }) =>
      item
        ? [{ code: item.code, name: getLocalizedName(item), flag: item.flag, dial: item.dial_code }]
        : [],
    );
  const divider = sections.findIndex(({ type }) => type === 'divider');
  const popular = toPhoneCountries(sections.slice(0, divider));
  const rest = toPhoneCountries(sections.slice(divider));
  const all = [...popular, ...rest].map((country) => ({
    ...country,
    code: country.code.toLowerCase(),
  }));
  return { popular, rest, all };
}

/** Splits an E.164 number after the given dial code, which has to be the number's own. */
export function splitE164(e164: string, dial: string): { country_code: number; number: string } {
  const callingCode = dial.replace('+', '');
  return {
    country_code: Number(callingCode),
    number: e164.replace('+', '').slice(callingCode.length),
  };
}
