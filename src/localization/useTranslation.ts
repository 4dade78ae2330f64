import { useSyncExternalStore } from 'react';
import { endTogether } from '@/utils/signal';
import { subscribeAppLanguage } from './appLanguage';
import { getCopyGeneration, i18n, subscribeCopy, type Translate } from './engine';
import { FALLBACK_LOCALE, type LocaleId } from './locales';

/** Translates into one locale for good. */
export type TranslateFn = Translate & { readonly locale: LocaleId };

type Translation = { readonly t: TranslateFn };

const translations = new Map<LocaleId, { copy: string; translation: Translation }>();

const subscribe = (listener: () => void) =>
  endTogether(subscribeAppLanguage(listener), subscribeCopy(listener));

export function translateIn(locale: LocaleId): TranslateFn {
  const t: Translate = (key, options) => i18n.t(key, { locale, ...options });
  return Object.assign(t, { locale });
}

/** The same object until the language or its texts change: screens memoise on `t`. */
function getTranslation(): Translation {
  const { locale } = i18n;
  const copy = `${getCopyGeneration(locale)}.${getCopyGeneration(FALLBACK_LOCALE)}`;
  const known = translations.get(locale);
  if (known?.copy === copy) return known.translation;
  const translation = { t: translateIn(locale) };
  translations.set(locale, { copy, translation });
  return translation;
}

/** Gives `t`, which translates into the app's language. */
export function useTranslation(): Translation {
  return useSyncExternalStore(subscribe, getTranslation);
}
