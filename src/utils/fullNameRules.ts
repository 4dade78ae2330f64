/** The fewest letters of the first name, and of the surname. */
export const MIN_NAME_LETTERS = 2;
export const FIRST_NAME_MAX_LENGTH = 30;
export const LAST_NAME_MAX_LENGTH = 150;

/** In the order in which they are looked for; the server refuses a name with the same codes. */
export const FULL_NAME_VIOLATIONS = [
  'surname_required',
  'first_name_too_short',
  'surname_too_short',
  'first_name_too_long',
  'surname_too_long',
] as const;

export type FullNameViolation = (typeof FULL_NAME_VIOLATIONS)[number];

/** What the server takes for white space, which is not quite what `\s` stands for. */
const NAME_SPACES =
  // biome-ignore lint/suspicious/noControlCharactersInRegex: the separators U+001C to U+001F count.
  /[\t-\r\x1c-\x20\x85\xa0\u1680\u2000-\u200a\u2028\u2029\u202f\u205f\u3000]+/u;
/** Vowel signs and accents are marks of their own in many scripts; an emoji leaves some behind too. */
const NOT_IN_NAMES = /[^\p{L}\p{M}\p{N}\s\-'.\u2018\u2019\u2013\u2014]|\u20e3|\ufe0f/gu;
const LETTER = /\p{L}/gu;

const wordsOf = (text: string) =>
  text
    .normalize('NFC')
    .split(NAME_SPACES)
    .filter((word) => word !== '');
const lettersIn = (text: string) => text.match(LETTER)?.length ?? 0;
const charactersIn = (text: string) => [...text].length;

export const normalizeFullName = (text: string): string => wordsOf(text).join(' ');

export const sanitizeName = (text: string): string => text.replace(NOT_IN_NAMES, '');

/** A name as a sign-in provider hands it over, made fit for the name step. */
export const cleanProviderName = (name?: string | null): string =>
  normalizeFullName(sanitizeName(name ?? ''));

export function fullNameViolation(fullName: string): FullNameViolation | null {
  const words = wordsOf(fullName);
  const surname = words.pop() ?? '';
  const firstName = words.join(' ');
  if (firstName === '') return 'surname_required';
  if (lettersIn(firstName) < MIN_NAME_LETTERS) return 'first_name_too_short';
  if (lettersIn(surname) < MIN_NAME_LETTERS) return 'surname_too_short';
  if (charactersIn(firstName) > FIRST_NAME_MAX_LENGTH) return 'first_name_too_long';
  if (charactersIn(surname) > LAST_NAME_MAX_LENGTH) return 'surname_too_long';
  return null;
}
