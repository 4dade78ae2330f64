import { dateFormat, LONG_DATE, WEEKDAY_AND_DATE } from '@/utils/dateFormat';

/** By the clock of the app's language, which may have 12 hours. */
const TIME = { hour: '2-digit', minute: '2-digit' } as const;
const SHORT_TIME = { hour: 'numeric', minute: '2-digit' } as const;
const SHORT_DATE = { day: 'numeric', month: 'short' } as const;

/** How much a list says of a lesson's time: all, the hours alone, or both in short. */
export type DateLine = 'card' | 'time' | 'short';

interface ScheduleLabels {
  dateTime: string;
  /** What is spoken, where the line itself says less. */
  dateTimeA11y?: string;
}

type RangeFormat = (start: Date, end: Date) => string;

const has12Hours = (localeTag: string): boolean =>
  dateFormat(localeTag, { hour: 'numeric' }).resolvedOptions().hourCycle?.startsWith('h1') ?? false;

/** Says "AM" or "PM" once when it holds for both times. */
function shortRange12(localeTag: string): RangeFormat {
  const time = dateFormat(localeTag, SHORT_TIME);
  return (start, end) => {
    const parts = time.formatToParts(start);
    const periodOf = (list: Intl.DateTimeFormatPart[]) =>
      list.find(({ type }) => type === 'dayPeriod')?.value;
    const period = periodOf(parts);
    const isShared = period !== undefined && period === periodOf(time.formatToParts(end));
    const from = parts.filter(({ type }) => !isShared || type !== 'dayPeriod');
    const startText = from.map(({ value }) => value).join('');
    return `${startText.trim()} - ${time.format(end)}`;
  };
}

/** Writes the times of a lesson, which are dates with the fields of the country's clock. */
export function scheduleFormat(
  localeTag: string,
  dateLine: DateLine,
): (start: Date, end: Date) => ScheduleLabels {
  const time = dateFormat(localeTag, TIME);
  const day = dateFormat(localeTag, WEEKDAY_AND_DATE);
  const range: RangeFormat = (start, end) => `${time.format(start)} - ${time.format(end)}`;
  const long: RangeFormat = (start, end) => `${day.format(start)}, ${range(start, end)}`;

  if (dateLine === 'card') return (start, end) => ({ dateTime: long(start, end) });
  if (dateLine === 'time') {
    return (start, end) => ({ dateTime: range(start, end), dateTimeA11y: long(start, end) });
  }
  const shortDay = dateFormat(localeTag, SHORT_DATE);
  const shortRange = has12Hours(localeTag) ? shortRange12(localeTag) : range;
  return (start, end) => ({
    dateTime: `${shortDay.format(start)}, ${shortRange(start, end)}`,
    dateTimeA11y: long(start, end),
  });
}

/** A day and the hours on it in one line, such as "Monday, January 6 · 09:00 AM – 10:30 AM". */
export function formatLessonTime(localeTag: string, start: Date, end: Date): string {
  const time = dateFormat(localeTag, TIME);
  const day = dateFormat(localeTag, WEEKDAY_AND_DATE).format(start);
  return `${day} · ${time.format(start)} – ${time.format(end)}`;
}

/** Such as "January 6, 2025 · 09:00 AM". */
export const formatMoment = (localeTag: string, moment: Date): string =>
  [LONG_DATE, TIME].map((form) => dateFormat(localeTag, form).format(moment)).join(' · ');
