const MINUTE = 60;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/** How long ago something was; what is older than a week is told by its date. */
export function relativeTime(iso: string | undefined): string {
  const time = iso ? new Date(iso).getTime() : Number.NaN;
  if (Number.isNaN(time)) return '—';
  const seconds = Math.round((Date.now() - time) / 1000);
  if (seconds < MINUTE) return 'just now';
  if (seconds < HOUR) return `${Math.round(seconds / MINUTE)}m ago`;
  if (seconds < DAY) return `${Math.round(seconds / HOUR)}h ago`;
  if (seconds < 7 * DAY) return `${Math.round(seconds / DAY)}d ago`;
  return new Date(time).toLocaleDateString();
}
