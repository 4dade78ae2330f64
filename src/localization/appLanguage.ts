import { useEffect, useSyncExternalStore } from 'react';
import { useLocales } from '@/platform/locales';
import { useForeground } from '@/utils/react/useForeground';
import { createSignal } from '@/utils/signal';
import { i18n } from './engine';
import {
  type AppLanguagePreference,
  type PhoneLocale,
  readStoredAppLanguage,
  resolveLocale,
  resolveSystemLocale,
  writeStoredAppLanguage,
} from './languagePreference';
import type { LocaleId } from './locales';
import { iosPhoneLocales, pushPreferenceToIos, reconcileOnResume } from './phoneSetting';

type AppLanguage = { readonly preference: AppLanguagePreference; readonly locale: LocaleId };

let current: AppLanguage = { preference: readStoredAppLanguage(), locale: i18n.locale };
const signal = createSignal();

export const subscribeAppLanguage = signal.subscribe;
export const getAppLanguage = () => current.preference;
export const getAppLocale = () => i18n.locale;

function commit(preference: AppLanguagePreference, locale: LocaleId) {
  if (preference === current.preference && locale === current.locale) return;
  i18n.locale = locale;
  current = { preference, locale };
  signal.notify();
}

/** Applies and remembers the student's choice. */
export function setAppLanguage(
  preference: AppLanguagePreference,
  phoneLocales?: readonly PhoneLocale[],
) {
  if (preference !== current.preference) writeStoredAppLanguage(preference);
  pushPreferenceToIos(preference);
  commit(preference, resolveLocale(preference, phoneLocales ?? iosPhoneLocales()));
}

export function followPhoneLanguage(phoneLocales: readonly PhoneLocale[]) {
  if (current.preference === 'system') commit('system', resolveSystemLocale(phoneLocales));
}

function reconcileWithIosSettings() {
  const preference = reconcileOnResume();
  if (preference === undefined || preference === current.preference) return;
  commit(preference, resolveLocale(preference, iosPhoneLocales()));
}

/** The choice of the settings screen and the locale it comes to. */
export function useAppLanguage(): AppLanguage {
  return useSyncExternalStore(subscribeAppLanguage, () => current);
}

export function useAppLocale(): LocaleId {
  return useSyncExternalStore(subscribeAppLanguage, getAppLocale);
}

/** Keeps up with the phone's languages for the whole session; mounted once. */
export function useFollowPhoneLanguage() {
  const phoneLocales = useLocales();
  useEffect(() => followPhoneLanguage(phoneLocales), [phoneLocales]);
}

/** Keeps up with the app's language in the phone's settings; mounted once. */
export function useReconcileIosLanguage() {
  useForeground(reconcileWithIosSettings);
}
