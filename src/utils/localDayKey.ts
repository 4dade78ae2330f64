const twoDigits = (value: number) => String(value).padStart(2, '0');

/** The day on the device's own calendar, as YYYY-MM-DD. */
export const localDayKey = (date: Date): string =>
  [date.getFullYear(), twoDigits(date.getMonth() + 1), twoDigits(date.getDate())].join('-');
