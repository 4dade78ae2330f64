import {
  instantOf,
  offsetSuffix,
  parseOffsetMinutes,
  zoneOffsetMinutesAt,
  zoneWallClock,
} from './wallClock';

/** How the time in the student's country is known; null when it isn't. */
export type CountryClock =
  | { kind: 'zone'; zone: string }
  /** At the fixed offset that ends this text. */
  | { kind: 'offset'; iso: string }
  | null;

interface ClockSources {
  /** The time zone of the student's country, as the profile has it. */
  zone?: string | null;
  /** A time that the server wrote in the country's own time. */
  envelopeIso?: string | null;
}

/** Trusts the profile's zone only where it agrees with what the server writes. */
export function resolveCountryClock({ zone, envelopeIso }: ClockSources): CountryClock {
  const usableZone = zone && zoneWallClock(zone, new Date(0)) ? zone : null;
  if (!envelopeIso) return usableZone ? { kind: 'zone', zone: usableZone } : null;

  const offset = parseOffsetMinutes(envelopeIso);
  const instant = instantOf(envelopeIso);
  if (offset === null || !instant) return null;
  if (usableZone && zoneOffsetMinutesAt(usableZone, instant) === offset) {
    return { kind: 'zone', zone: usableZone };
  }
  return { kind: 'offset', iso: envelopeIso };
}

export function countryClockKey(clock: CountryClock): string {
  if (!clock) return '';
  return clock.kind === 'zone' ? `zone:${clock.zone}` : `offset:${offsetSuffix(clock.iso)}`;
}

/** What the country's clocks show, as a date of the device. */
export function countryNow(clock: CountryClock, instant: Date): Date | null {
  if (!clock) return null;
  if (clock.kind === 'zone') return zoneWallClock(clock.zone, instant);
  const offset = parseOffsetMinutes(clock.iso);
  if (offset === null) return null;
  const moved = new Date(instant.getTime() + offset * 60_000);
  return new Date(
    moved.getUTCFullYear(),
    moved.getUTCMonth(),
    moved.getUTCDate(),
    moved.getUTCHours(),
    moved.getUTCMinutes(),
    moved.getUTCSeconds(),
  );
}

/** Midnight of the date's day on the device. */
export const calendarDay = (date: Date): Date =>
  new Date(date.getFullYear(), date.getMonth(), date.getDate());

export function countryToday(clock: CountryClock, instant: Date): Date | null {
  const now = countryNow(clock, instant);
  return now && calendarDay(now);
}
