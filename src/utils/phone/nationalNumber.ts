import { Logger } from '@/utils/logger';
import {
  callingCodeOf,
  exampleDigits,
  hasPossibleLength,
  isSupportedCountry,
  isValidNumber,
  nationalLengths,
  typeNumber,
} from './phoneLibrary';

const LONGEST_NUMBER = 15;

/** A number of one repeated digit often passes for valid; these are tried in this order. */
const PROBE_DIGITS = [...'567894321'];

/** Every function here takes upper-case ISO codes; what it works out is kept for the whole run. */
function oncePerCountry<Value>(workOut: (country: string) => Value): (country: string) => Value {
  const known = new Map<string, Value>();
  return (country) => {
    const value = known.get(country) ?? workOut(country);
    known.set(country, value);
    return value;
  };
}

/** The lengths that mobile numbers of the country can have. */
const getMobileLengths = oncePerCountry((country): readonly number[] => {
  if (isSupportedCountry(country)) return nationalLengths(country).mobile;
  Logger.warn('[phoneUtils] getMobileLengths failed for country', country);
  return [];
});

/** The most national digits that a field for the country's numbers accepts. */
export const getMaxDigits = oncePerCountry((country) => {
  const exampleLength = exampleDigits(country)?.length ?? LONGEST_NUMBER;
  if (!isSupportedCountry(country)) {
    Logger.warn('[phoneUtils] getMaxDigits failed for country', country);
    return exampleLength;
  }
  // The example may be shorter than other mobile numbers of the country.
  const mobileLength = Math.max(exampleLength, ...getMobileLengths(country));
  const prefix = `+${callingCodeOf(country)}`;
  const longerLengths = nationalLengths(country).any.filter((length) => length > mobileLength);
  const validLengths = longerLengths.filter((length) =>
    PROBE_DIGITS.some((digit) => isValidNumber(prefix + digit.repeat(length))),
  );
  return Math.max(mobileLength, ...validLengths);
});

/** The country's example mobile number as people write it, or an empty text. */
export const getPlaceholder = oncePerCountry((country) =>
  formatNationalDigitsAsYouType(exampleDigits(country) ?? '', country),
);

function formatNationalDigitsAsYouType(digits: string, country: string): string {
  if (!digits || !isSupportedCountry(country)) return digits;
  const prefix = `+${callingCodeOf(country)}`;
  const { shown } = typeNumber(prefix + digits);
  return shown.startsWith(`${prefix} `) ? shown.slice(prefix.length + 1) : shown;
}

/** Groups national digits, also those of an unfinished number, like the country's example. */
export function formatNationalDigits(digits: string, country: string): string {
  const example = getPlaceholder(country);
  if (!digits || !example) return formatNationalDigitsAsYouType(digits, country);

  let shown = '';
  let placed = 0;
  for (const character of example) {
    if (placed === digits.length) return shown.trim();
    shown += /\d/.test(character) ? digits[placed++] : character;
  }
  return `${shown.trim()} ${digits.slice(placed)}`.trim();
}

/** Whether the digits of a text are as many as a mobile number of the country has. */
export function isCompleteMobileLength(text: string, country: string): boolean {
  const digits = text.replace(/\D/g, '');
  if (!digits) return false;
  const lengths = getMobileLengths(country);
  if (lengths.length > 0) return lengths.includes(digits.length);
  Logger.warn('[phoneUtils] no mobile lengths for country, using general lengths', country);
  return isSupportedCountry(country) && hasPossibleLength(digits, country);
}

/** Drops the 0 that people dial in front of a number within their country. */
export function stripTrunkPrefix(digits: string, country: string): string {
  if (!/^0(?!0)/.test(digits)) return digits;
  const { typed } = typeNumber(digits, country);
  return typed.getCountry() === country ? (typed.getNumber()?.nationalNumber ?? digits) : digits;
}
