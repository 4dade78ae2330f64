import { twoDigits } from './twoDigits';

/** Minutes and seconds, such as 62:05; an hour and more stays in minutes. */
export function formatDuration(seconds: number): string {
  const whole = Math.max(0, Math.round(seconds));
  return `${Math.floor(whole / 60)}:${twoDigits(whole % 60)}`;
}
