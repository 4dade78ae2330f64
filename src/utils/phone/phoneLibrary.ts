import type * as Core from 'libphonenumber-js/core';
import type { CountryCode, Examples, MetadataJson } from 'libphonenumber-js/core';

interface PhoneLibrary {
  core: typeof Core;
  metadata: MetadataJson;
  examples: Examples;
}

let loaded: PhoneLibrary | undefined;

/** The numbering plans of the world are large: they are read when a first number is shown. */
function library(): PhoneLibrary {
  loaded ??= {
    core: require('libphonenumber-js/core'),
    metadata: require('libphonenumber-js/metadata.max.json'),
    examples: require('libphonenumber-js/examples.mobile.json'),
  };
  return loaded;
}

export function isSupportedCountry(code: string): code is CountryCode {
  const { core, metadata } = library();
  return core.isSupportedCountry(code as CountryCode, metadata);
}

/** Without "+". */
export function callingCodeOf(country: CountryCode): string {
  const { core, metadata } = library();
  return core.getCountryCallingCode(country, metadata);
}

/** The national digits of the country's example mobile number. */
export function exampleDigits(country: string): string | undefined {
  const examples: Partial<Record<string, string>> = library().examples;
  return examples[country];
}

interface NumberLengths {
  possibleLengths: () => number[];
}

/** How many national digits any number of the country, and a mobile number of it, can have. */
export function nationalLengths(country: CountryCode): { any: number[]; mobile: number[] } {
  const { core, metadata } = library();
  const countries = new core.Metadata(metadata);
  countries.selectNumberingPlan(country);
  // The library's types leave out the kinds of numbers.
  const plan = countries.numberingPlan as
    | (NumberLengths & { type: (kind: 'MOBILE') => NumberLengths | undefined })
    | undefined;
  return {
    any: plan?.possibleLengths() ?? [],
    mobile: plan?.type('MOBILE')?.possibleLengths() ?? [],
  };
}

export function isValidNumber(e164: string): boolean {
  const { core, metadata } = library();
  return core.isValidPhoneNumber(e164, metadata);
}

export function hasPossibleLength(digits: string, country: CountryCode): boolean {
  const { core, metadata } = library();
  return core.validatePhoneNumberLength(digits, country, metadata) === undefined;
}

/** Many dial, and write, 00 for the "+" of a number in international form. */
export const withPlus = (text: string): string => text.replace(/^\D*00/, '+');

/** Reads a number in international form; gives nothing for any other text. */
export function parseInternational(text: string) {
  const { core, metadata } = library();
  return core.parsePhoneNumberFromString(text, metadata);
}

/** The digits of a text, and a "+" in front of them. */
export function dialableCharacters(text: string): string {
  return library().core.parseIncompletePhoneNumber(text);
}

/** Takes a text as if it were typed; the formatter then tells what is known of the number. */
export function typeNumber(text: string, country?: string) {
  const { core, metadata } = library();
  const typed = new core.AsYouType(country as CountryCode | undefined, metadata);
  return { shown: typed.input(text), typed };
}
