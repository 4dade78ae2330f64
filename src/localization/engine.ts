import { setPageLanguage } from '@/platform/pageLanguage';
import { createSignal } from '@/utils/signal';
import { resolveLocale } from './languagePreference';
import { FALLBACK_LOCALE, type LocaleId } from './locales';
import { loadInitialAppLanguage } from './phoneSetting';
import { acceptsCopyOverride, fillPlaceholders } from './placeholders';
import { hasTable, loadTable } from './tables';
import type { TranslationKey } from './tables/translationKey';

export type TranslateOptions = {
  /** The text to return, as it is, when no table has the key. */
  defaultValue?: string;
  locale?: LocaleId;
  [placeholder: string]: string | number | null | undefined;
};

const PREFIX = 'v3.';

/** The texts of each locale in use: those from the server over the built-in ones. */
const mounted = new Map<LocaleId, Record<string, string | undefined>>();
let currentLocale = FALLBACK_LOCALE;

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
  const texts = mounted.get(locale);
  if (!pending || !texts) return false;
  pendingCopy.delete(locale);
  const builtIn = loadTable(locale);
  const accepted = Object.entries(pending).filter(([key, text]) =>
    acceptsCopyOverride(builtIn[key], text),
  );
  if (accepted.length === 0) return false;
  Object.assign(texts, Object.fromEntries(accepted));
  copyGenerations.set(locale, getCopyGeneration(locale) + 1);
  return true;
}

export function mountLocale(locale: LocaleId) {
  if (mounted.has(locale) || !hasTable(locale)) return;
  // Texts from the server go on top: the table stays what later ones are checked against.
  mounted.set(locale, Object.create(loadTable(locale)));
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

function lookUp(key: string, locale: LocaleId): string | undefined {
  if (!key.startsWith(PREFIX)) return undefined;
  const name = key.slice(PREFIX.length);
  return mounted.get(locale)?.[name] ?? mounted.get(FALLBACK_LOCALE)?.[name];
}

function translate(
  key: TranslationKey,
  { defaultValue, locale = currentLocale, ...values }: TranslateOptions = {},
): string {
  const text = lookUp(key, locale);
  if (text === undefined) return defaultValue ?? `[missing "${key}" translation]`;
  return fillPlaceholders(text, values);
}

export type Translate = typeof translate;

/** Translates outside components. Only the choice of the app language sets `locale`. */
export const i18n = {
  t: translate,

  get locale(): LocaleId {
    return currentLocale;
  },

  set locale(locale: LocaleId) {
    mountLocale(locale);
    currentLocale = locale;
    setPageLanguage(locale.slice(0, 2));
  },
};

mountLocale(FALLBACK_LOCALE);
i18n.locale = resolveLocale(loadInitialAppLanguage());
