import { useSyncExternalStore } from 'react';
import type { PhoneLocale } from './types';

function readLocale(languageTag: string): PhoneLocale {
  const [languageCode = null, ...rest] = languageTag.split('-');
  return {
    languageTag,
    languageCode,
    regionCode: rest.find((part) => /^[A-Z]{2}$/.test(part)) ?? null,
  };
}

let locales: PhoneLocale[] | undefined;

function subscribe(listener: () => void) {
  const refresh = () => {
    locales = undefined;
    listener();
  };
  window.addEventListener('languagechange', refresh);
  return () => window.removeEventListener('languagechange', refresh);
}

/** The package's own form formats numbers for each language, which costs a start some 10 ms. */
export function getLocales(): PhoneLocale[] {
  locales ??= navigator.languages.map(readLocale);
  return locales;
}

export const useLocales = () => useSyncExternalStore(subscribe, getLocales);
