import type { TranslationKey } from './tables/translationKey';

type Locale = {
  /** As phones and the translation server name it. */
  tag: string;
  language: string;
  /** The phones' regions that it is for; without this one it is for all that no other is for. */
  regions?: readonly string[];
  /** Its name in the settings. One without a name can't be chosen. */
  labelKey?: TranslationKey;
};

/** Every locale that has a table of texts, in the order in which the settings offer them. */
export const LOCALES = {
  tr_tr: { tag: 'tr-TR', language: 'tr', labelKey: 'v3.profileSheet.language.turkish' },
  en_us: { tag: 'en-US', language: 'en', labelKey: 'v3.profileSheet.language.englishUs' },
  en_uk: {
    tag: 'en-GB',
    language: 'en',
    regions: ['GB'],
    labelKey: 'v3.profileSheet.language.englishUk',
  },
  en_ae: { tag: 'en-AE', language: 'en', regions: ['AE', 'EG'] },
  en_tr: { tag: 'en-TR', language: 'en', regions: [] },
} as const satisfies Record<string, Locale>;

export type LocaleId = keyof typeof LOCALES;

/** Those that the student can choose. */
export type ChoosableLocaleId = {
  [Id in LocaleId]: (typeof LOCALES)[Id] extends { labelKey: string } ? Id : never;
}[LocaleId];

export const localeEntries = Object.entries(LOCALES) as [LocaleId, Locale][];

/** Its texts stand in for what another locale lacks. */
export const FALLBACK_LOCALE: LocaleId = 'en_us';

export const isChoosable = (id: LocaleId): id is ChoosableLocaleId => 'labelKey' in LOCALES[id];

/** The locale for a language as it is spoken in a region, out of those given. */
export function localeFor(
  language: string | null | undefined,
  regions: readonly string[],
  among = localeEntries,
): LocaleId | undefined {
  const spoken = among.filter(([, locale]) => locale.language === language);
  const regional = spoken.find(([, locale]) =>
    locale.regions?.some((region) => regions.includes(region)),
  );
  return (regional ?? spoken.find(([, locale]) => !locale.regions))?.[0];
}

/** The tag for formatting numbers and dates: "tr_tr" becomes "tr-TR". */
export function toBcp47(locale: string): string {
  const [language, region] = locale.split('_');
  return region ? `${language}-${region.toUpperCase()}` : locale;
}

/** The language in which the server writes one-time codes. */
export function toAuthLanguage(locale: string): 'tr' | 'en' {
  return locale.toLowerCase().startsWith('tr') ? 'tr' : 'en';
}
