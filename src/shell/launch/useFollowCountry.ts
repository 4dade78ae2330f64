import { useEffect } from 'react';
import type { UserCountry } from '@/data/account/userService';
import { useUser } from '@/data/account/useUser';
import { type LocaleId, useLocaleStore } from '@/localization';

/** Countries whose English content is an edition of its own. */
const GULF_EDITION_COUNTRIES = ['AE', 'EG'];

function contentLocale(language: string, isoCode = ''): LocaleId {
  if (language.toLowerCase() !== 'en') return 'tr_tr';
  return GULF_EDITION_COUNTRIES.includes(isoCode.toUpperCase()) ? 'en_ae' : 'en_us';
}

function followCountry({ language, iso_code, code }: UserCountry): void {
  const stored = useLocaleStore.getState();
  const locale = language ? contentLocale(language, iso_code) : stored.locale;
  const countryIsoCode = iso_code || stored.countryIsoCode;
  const countryCode = code ? String(code) : stored.countryCode;
  const isFollowed =
    stored.locale === locale &&
    stored.countryIsoCode === countryIsoCode &&
    stored.countryCode === countryCode;
  if (!isFollowed) useLocaleStore.setState({ locale, countryIsoCode, countryCode });
}

/** Formatting and content follow the account's country, not the phone's. */
export function useFollowCountry(): void {
  const country = useUser().data?.country;
  useEffect(() => {
    if (country) followCountry(country);
  }, [country]);
}
