const offsetMinutes = 180;

/** An instant as the servers write it: the clock of Turkey, with its offset. */
export const inTurkey = (instant: number | Date): string =>
  `${new Date(Number(instant) + offsetMinutes * 60_000).toISOString().slice(0, 19)}+03:00`;

/** The calendar day in Turkey, so many days from today. */
export const dayInTurkey = (daysFromNow: number, now = Date.now()): string =>
  inTurkey(now + daysFromNow * 86_400_000).slice(0, 10);

/** 0 on a Monday in Turkey, 6 on a Sunday. */
export const daysSinceMonday = (): number => (new Date(dayInTurkey(0)).getUTCDay() + 6) % 7;
