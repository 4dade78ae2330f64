/** Local midnight of a day written as YYYY-MM-DD. */
export function parseDayKey(dayKey: string): Date {
  const [year = Number.NaN, month = Number.NaN, day = Number.NaN] = dayKey.split('-').map(Number);
  return new Date(year, month - 1, day);
}

/** A day with its month written out, such as "31 Ocak 2025". */
export function longDate(dayKey: string, localeTag: string): string {
  return parseDayKey(dayKey).toLocaleDateString(localeTag, {
    day: 'numeric',
    month: 'long',
    year: 'numeric',
  });
}
