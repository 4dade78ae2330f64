export {
  getAppLanguage,
  getAppLocale,
  setAppLanguage,
  useAppLanguage,
  useAppLocale,
  useFollowPhoneLanguage,
  useReconcileIosLanguage,
} from './appLanguage';
export { longDate, parseDayKey } from './dayKeys';
export { i18n, type Translate, type TranslateOptions } from './engine';
export { APP_LANGUAGE_OPTIONS, type AppLanguagePreference } from './languagePreference';
export { type DetectionSource, type GeoipData, useLocaleStore } from './localeStore';
export { FALLBACK_LOCALE, type LocaleId, toAuthLanguage, toBcp47 } from './locales';
export { plural } from './plural';
export { resetServerKeyReports, tServer } from './serverKeys';
export type { TranslationKey } from './tables/translationKey';
export { type TranslateFn, translateIn, useTranslation } from './useTranslation';
