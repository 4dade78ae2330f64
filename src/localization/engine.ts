import { I18n } from 'i18n-js';
import { setPageLanguage } from '@/platform/pageLanguage';
import { createSignal } from '@/utils/signal';
import { resolveLocale } from './languagePreference';
import { FALLBACK_LOCALE, type LocaleId } from './locales';
import { loadInitialAppLanguage } from './phoneSetting';
import { acceptsCopyOverride, fillPlaceholders, PLACEHOLDER } from './placeholders';
import { hasTable, loadTable } from './tables';
import type { TranslationKey } from './tables/translationKey';

export type TranslateOptions = {
  /** The text to return, as it is, when no table has the key. */
  defaultValue?: string;
  locale?: LocaleId;
  [placeholder: string]: string | number | null | undefined;
};

const PREFIX = 'v3.';
/** Keys are looked up whole: the engine splits them at a character that none contains. */
export const KEY_SEPARATOR = '\u001f';
const NOT_FOUND = '\u0000';

const engine = new I18n(
  {},
  {
    defaultLocale: FALLBACK_LOCALE,
    defaultSeparator: KEY_SEPARATOR,
    placeholder: PLACEHOLDER,
    transformKey: (key) => (key.startsWith(PREFIX) ? key.slice(PREFIX.length) : NOT_FOUND),
  },
);
// The engine's own resolver takes as long as the rest of a translation.
engine.locales.register('default', (_engine, locale) => [locale, FALLBACK_LOCALE]);
engine.interpolate = (_engine, text, values) => fillPlaceholders(text, values);

const pendingCopy = new Map<LocaleId, Record<string, string>>();
const copyGenerations = new Map<LocaleId, number>();
const copySignal = createSignal();

export const subscribeCopy = copySignal.subscribe;
export const notifyCopyChanged = copySignal.notify;

/** How many batches of texts from the server the locale has taken. */
export function getCopyGeneration(locale: LocaleId): number {
  return copyGenerations.get(locale) ?? 0;
}

function flushCopyOverrides(locale: LocaleId): boolean {
  const pending = pendingCopy.get(locale);
  if (!pending || !engine.translations[locale]) return false;
  pendingCopy.delete(locale);
  const builtIn = loadTable(locale);
  const accepted = Object.entries(pending).filter(([key, text]) =>
    acceptsCopyOverride(builtIn[key], text),
  );
  if (accepted.length === 0) return false;
  engine.store({ [locale]: Object.fromEntries(accepted) });
  copyGenerations.set(locale, getCopyGeneration(locale) + 1);
  return true;
}

export function mountLocale(locale: LocaleId) {
  if (engine.translations[locale] || !hasTable(locale)) return;
  // Texts from the server go on top: the table stays what later ones are checked against.
  engine.translations[locale] = Object.create(loadTable(locale));
  flushCopyOverrides(locale);
}

/**
 * Replaces built-in texts, at once or when the locale is first used. True when a text has changed:
 * then `notifyCopyChanged` is due.
 */
export function overrideCopy(locale: LocaleId, entries: Record<string, string>): boolean {
  if (!hasTable(locale)) return false;
  pendingCopy.set(locale, { ...pendingCopy.get(locale), ...entries });
  return flushCopyOverrides(locale);
}

function translate(
  key: TranslationKey,
  { defaultValue, locale = i18n.locale, ...values }: TranslateOptions = {},
): string {
  const text = engine.t(key, { ...values, locale, defaultValue: NOT_FOUND });
  return text === NOT_FOUND ? (defaultValue ?? `[missing "${key}" translation]`) : text;
}

export type Translate = typeof translate;

/** Translates outside components. Only the choice of the app language sets `locale`. */
export const i18n = {
  t: translate,

  get locale(): LocaleId {
    return engine.locale as LocaleId;
  },

  set locale(locale: LocaleId) {
    mountLocale(locale);
    engine.locale = locale;
    setPageLanguage(locale.slice(0, 2));
  },
};

mountLocale(FALLBACK_LOCALE);
i18n.locale = resolveLocale(loadInitialAppLanguage());
