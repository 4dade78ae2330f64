import { useQuery } from '@tanstack/react-query';
import { useEffect } from 'react';
import { useAuthStore } from '@/api/session/authStore';
import { type LocaleId, useLocaleStore } from '@/localization';
import { currentUserQuery, type UserCountry } from './userService';

/** Countries whose English content is an edition of its own. */
const GULF_EDITION_COUNTRIES = ['AE', 'EG'];

function contentLocale(language: string, isoCode = ''): LocaleId {
  if (language.toLowerCase() !== 'en') return 'tr_tr';
  return GULF_EDITION_COUNTRIES.includes(isoCode.toUpperCase()) ? 'en_ae' : 'en_us';
}

/** Formatting and content follow the account's country, not the phone's. */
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

/** The signed-in user. */
export function useUser() {
  const isAuthenticated = useAuthStore((state) => state.isAuthenticated);
  const query = useQuery({ ...currentUserQuery, enabled: isAuthenticated });

  const country = query.data?.country;
  useEffect(() => {
    if (country) followCountry(country);
  }, [country]);

  return query;
}
