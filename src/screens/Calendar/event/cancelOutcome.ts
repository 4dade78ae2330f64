import { countryToday, dateFromDayKey, resolveCountryClock } from '@/utils/countryClock';

/**
 * A session given up on its own day counts as held.
 * @param start as the server writes it, in the time of the student's country
 */
export function cancelOutcome(
  start: string,
  now: Date,
  zone: string | null | undefined,
): 'late' | 'early' {
  const today = countryToday(resolveCountryClock({ zone, envelopeIso: start }), now);
  const sessionDay = dateFromDayKey(start.slice(0, 10));
  return today && sessionDay && today >= sessionDay ? 'late' : 'early';
}
