import { getLocales } from '@/platform/locales';
import { appStorage } from '@/utils/storage';
import {
  type ChoosableLocaleId,
  FALLBACK_LOCALE,
  isChoosable,
  type LocaleId,
  localeEntries,
  localeFor,
} from './locales';
import type { TranslationKey } from './tables/translationKey';

export type AppLanguagePreference = 'system' | ChoosableLocaleId;

/** One entry of the phone's language list, such as "en" and "GB". */
export type PhoneLocale = { languageCode: string | null; regionCode: string | null };

const APP_LANGUAGE_STORAGE_KEY = 'app-language';

/** The choices in the order in which the settings show them. */
export const APP_LANGUAGE_OPTIONS: readonly {
  id: AppLanguagePreference;
  labelKey: TranslationKey;
}[] = [
  { id: 'system', labelKey: 'v3.profileSheet.language.phoneLanguage' },
  ...localeEntries.flatMap(([id, { labelKey }]) =>
    labelKey && isChoosable(id) ? [{ id, labelKey }] : [],
  ),
];

function isAppLanguage(value: unknown): value is AppLanguagePreference {
  return APP_LANGUAGE_OPTIONS.some(({ id }) => id === value);
}

export function readStoredString(key: string): string | undefined {
  try {
    return appStorage.getItem(key) ?? undefined;
  } catch {
    return undefined;
  }
}

export function writeStoredString(key: string, text: string) {
  appStorage.setItem(key, text);
}

export function hasStoredAppLanguage(): boolean {
  return readStoredString(APP_LANGUAGE_STORAGE_KEY) !== undefined;
}

export function readStoredAppLanguage(): AppLanguagePreference {
  const stored = readStoredString(APP_LANGUAGE_STORAGE_KEY);
  return isAppLanguage(stored) ? stored : 'system';
}

export function writeStoredAppLanguage(preference: AppLanguagePreference) {
  writeStoredString(APP_LANGUAGE_STORAGE_KEY, preference);
}

/** The locale for the phone's first language. The others in the list don't count. */
export function resolveSystemLocale(phoneLocales: readonly PhoneLocale[] = getLocales()): LocaleId {
  const { languageCode, regionCode } = phoneLocales[0] ?? {};
  return localeFor(languageCode, regionCode ? [regionCode] : []) ?? FALLBACK_LOCALE;
}

export function resolveLocale(
  preference: AppLanguagePreference,
  phoneLocales?: readonly PhoneLocale[],
): LocaleId {
  return preference === 'system' ? resolveSystemLocale(phoneLocales) : preference;
}
