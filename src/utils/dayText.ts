const formatters = new Map<string, Intl.DateTimeFormat>();

/** Making a formatter is slow, so there is one for each language and form. */
function formatterOf(localeTag: string, form: Intl.DateTimeFormatOptions): Intl.DateTimeFormat {
  const key = `${localeTag} ${JSON.stringify(form)}`;
  const known = formatters.get(key);
  if (known) return known;
  const made = new Intl.DateTimeFormat(localeTag, { ...form, timeZone: 'UTC' });
  formatters.set(key, made);
  return made;
}

/** Writes the calendar day of a local date, wherever the phone has travelled since. */
export const dayText = (date: Date, localeTag: string, form: Intl.DateTimeFormatOptions): string =>
  formatterOf(localeTag, form).format(
    Date.UTC(date.getFullYear(), date.getMonth(), date.getDate(), 12),
  );
