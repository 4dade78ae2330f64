import { CLOCK_TIME, dateFormat, WEEKDAY_AND_DATE } from './dateFormat';
import { twoDigits } from './twoDigits';

/** A film's length or the time that is left, such as 1:02:05 or 0:59; never below zero. */
export function formatDuration(seconds: number): string {
  const whole = Math.max(0, Math.floor(seconds));
  const hours = Math.floor(whole / 3600);
  const minutes = Math.floor((whole % 3600) / 60);
  const rest = twoDigits(whole % 60);
  return hours > 0 ? `${hours}:${twoDigits(minutes)}:${rest}` : `${minutes}:${rest}`;
}

/** The first letters of the first two words, in Turkish capitals. */
export const initialsOf = (fullName: string): string =>
  fullName
    .split(/\s+/)
    .filter(Boolean)
    .slice(0, 2)
    .map((word) => ([...word][0] ?? '').toLocaleUpperCase('tr-TR'))
    .join('');

export type MaterialKind = 'pdf' | 'generic';

export const materialKind = (nameOrAddress: string): MaterialKind =>
  nameOrAddress.toLowerCase().endsWith('.pdf') ? 'pdf' : 'generic';

const NO_BREAK_SPACE = '\u00A0';
const WORD_JOINER = '\u2060';
const RANGE_DASH = `${NO_BREAK_SPACE}–${WORD_JOINER}${NO_BREAK_SPACE}`;
const MIDDLE_DOT = `${NO_BREAK_SPACE}·${NO_BREAK_SPACE}`;

/** A day and the hours on it. Neither breaks within the hours. */
export type WhenParts = { date: string; range: string };

export function whenFormatter(localeTag: string): (start: Date, end: Date) => WhenParts {
  const date = dateFormat(localeTag, WEEKDAY_AND_DATE);
  const time = dateFormat(localeTag, CLOCK_TIME);
  return (start, end) => ({
    date: date.format(start),
    range: `${time.format(start)}${RANGE_DASH}${time.format(end)}`,
  });
}

export const joinWhen = ({ date, range }: WhenParts): string => `${date}${MIDDLE_DOT}${range}`;
