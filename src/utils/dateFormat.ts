const formats = new Map<string, Intl.DateTimeFormat>();

/**
 * A formatter for the device's own time zone. Making one is slow, so those of the same form are
 * shared.
 */
export function dateFormat(
  localeTag: string | undefined,
  form: Intl.DateTimeFormatOptions,
): Intl.DateTimeFormat {
  const key = [localeTag, new Date().getTimezoneOffset(), JSON.stringify(form)].join(' ');
  const known = formats.get(key);
  if (known) return known;
  const made = new Intl.DateTimeFormat(localeTag, form);
  formats.set(key, made);
  return made;
}

/** Hours and minutes. "hour12: false" would write 24:05 in English. */
export const CLOCK_TIME = { hour: '2-digit', minute: '2-digit', hourCycle: 'h23' } as const;

export const WEEKDAY_AND_DATE = { weekday: 'long', day: 'numeric', month: 'long' } as const;

export const LONG_DATE = { day: 'numeric', month: 'long', year: 'numeric' } as const;
