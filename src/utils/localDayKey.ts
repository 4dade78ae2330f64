import { twoDigits } from './twoDigits';

/** The day on the device's own calendar, as YYYY-MM-DD. */
export const localDayKey = (date: Date): string =>
  [date.getFullYear(), twoDigits(date.getMonth() + 1), twoDigits(date.getDate())].join('-');
