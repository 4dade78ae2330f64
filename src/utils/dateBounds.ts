/** The times a list can be narrowed to, as a menu offers them. */
export const DATE_PRESET_IDS = ['today', 'last7Days', 'last30Days', 'last3Months'] as const;

export type DatePreset = (typeof DATE_PRESET_IDS)[number];

/** The same day of an earlier month, or that month's last day when it is shorter. */
function monthsBefore(now: Date, months: number): Date {
  const lastOfMonth = new Date(now.getFullYear(), now.getMonth() - months + 1, 0);
  const day = Math.min(now.getDate(), lastOfMonth.getDate());
  return new Date(lastOfMonth.getFullYear(), lastOfMonth.getMonth(), day);
}

function firstDayOf(preset: string, now: Date): Date | undefined {
  const daysBefore = (days: number) =>
    new Date(now.getFullYear(), now.getMonth(), now.getDate() - days);
  switch (preset) {
    case 'today':
      return daysBefore(0);
    case 'last7Days':
      return daysBefore(6);
    case 'last30Days':
      return daysBefore(29);
    case 'last3Months':
      return monthsBefore(now, 3);
    default:
      return undefined;
  }
}

const inSeconds = (date: Date) => Math.floor(date.getTime() / 1000);

/** From the first day's midnight to the end of today, in whole seconds since the epoch. */
export function resolveDateBounds(
  preset: string,
  now: Date = new Date(),
): { since: number; until: number } | undefined {
  const since = firstDayOf(preset, now);
  if (!since) return undefined;
  const until = new Date(now.getFullYear(), now.getMonth(), now.getDate(), 23, 59, 59, 999);
  return { since: inSeconds(since), until: inSeconds(until) };
}
