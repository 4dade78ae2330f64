/** The locales that have a table of texts. */
export type LocaleId = 'en_us' | 'tr_tr' | 'en_uk' | 'en_ae' | 'en_tr';

/** Its texts stand in for what another locale lacks. */
export const FALLBACK_LOCALE: LocaleId = 'en_us';

/** The tag for formatting numbers and dates: "tr_tr" becomes "tr-TR". */
export function toBcp47(locale: string): string {
  const [language, region] = locale.split('_');
  return region ? `${language}-${region.toUpperCase()}` : locale;
}

/** The language in which the server writes one-time codes. */
export function toAuthLanguage(locale: string): 'tr' | 'en' {
  return locale.toLowerCase().startsWith('tr') ? 'tr' : 'en';
}
