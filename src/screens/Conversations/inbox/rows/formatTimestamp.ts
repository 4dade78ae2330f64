import { Logger } from '@/utils/logger';

type Formatters = Record<'time' | 'weekday' | 'date' | 'fullDate', Intl.DateTimeFormat>;

let formatters: Formatters | undefined;
let formattersFor = '';

/** Making a formatter is slow, and every row asks for one. */
function formattersOf(languageTag: string): Formatters {
  const wanted = `${languageTag} ${new Date().getTimezoneOffset()}`;
  if (formatters && formattersFor === wanted) return formatters;
  formattersFor = wanted;
  const format = (options: Intl.DateTimeFormatOptions) =>
    new Intl.DateTimeFormat(languageTag, options);
  const date = { day: 'numeric', month: 'short' } as const;
  formatters = {
    time: format({ hour: '2-digit', minute: '2-digit', hourCycle: 'h23' }),
    weekday: format({ weekday: 'short' }),
    date: format(date),
    fullDate: format({ ...date, year: 'numeric' }),
  };
  return formatters;
}

/** When something happened, as short as today allows: a time, a weekday of this week, or a date. */
export function formatTimestamp(value: string | Date, languageTag: string): string | undefined {
  const moment = new Date(value);
  if (Number.isNaN(moment.getTime())) {
    Logger.warn('formatTimestamp: unparseable timestamp', value);
    return undefined;
  }
  const now = new Date();
  const daysSinceMonday = (now.getDay() + 6) % 7;
  const today = new Date(now.getFullYear(), now.getMonth(), now.getDate());
  const monday = new Date(now.getFullYear(), now.getMonth(), now.getDate() - daysSinceMonday);
  const { time, weekday, date, fullDate } = formattersOf(languageTag);
  if (moment >= today) return time.format(moment);
  if (moment >= monday) return weekday.format(moment);
  return (moment.getFullYear() === now.getFullYear() ? date : fullDate).format(moment);
}
