import { legacySession } from '@/platform/legacySession';

export type LegacyToken =
  | { status: 'found'; token: string }
  | { status: 'absent' }
  /** Nobody can tell; the next start may know. */
  | { status: 'unavailable' };

export function readLegacyToken(): LegacyToken {
  if (!legacySession) return { status: 'unavailable' };
  try {
    const text = legacySession.readLegacyToken() ?? '';
    const token = text
      .trim()
      .replace(/^token(\s|$)/i, '')
      .trim();
    return token ? { status: 'found', token } : { status: 'absent' };
  } catch {
    return { status: 'unavailable' };
  }
}

export function clearLegacyToken(): void {
  try {
    legacySession?.clearLegacyToken();
  } catch {
    // The mark that the carry-over is done keeps a token that stays from being used.
  }
}
