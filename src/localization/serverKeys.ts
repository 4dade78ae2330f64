import { captureMessage } from '@/utils/crashReporting';
import type { Translate, TranslateOptions } from './engine';
import type { TranslationKey } from './tables/translationKey';

/** No text of a table can equal it. */
const MISSING = '\u0000tServer:missing';

const reported = new Set<string>();

/** Translates a key that the server sent, or gives the fallback and reports the key once. */
export function tServer(
  t: Translate,
  key: string,
  fallback: string,
  options?: TranslateOptions,
): string {
  const text = t(`v3.${key}` as TranslationKey, { ...options, defaultValue: MISSING });
  if (text !== MISSING) return text;
  if (!reported.has(key)) {
    reported.add(key);
    const message = 'i18n.server_key_missing';
    captureMessage(message, { level: 'warning', fingerprint: [message, key], tags: { key } });
  }
  return fallback;
}

export function resetServerKeyReports() {
  reported.clear();
}
