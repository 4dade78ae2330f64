import type { LocaleId } from './locales';

/** Texts by key, without the "v3." of the keys that callers use. */
export type Table = { readonly [key: string]: string | undefined };

/** Lets a locale inherit the texts it shares with another one, so that loading it copies none. */
function open(file: { __generated?: string }, shared: Table | null): Table {
  delete file.__generated;
  return Object.setPrototypeOf(file, shared);
}

const load: Record<LocaleId, () => Table> = {
  en_us: () => open(require('./tables/en_us.json'), null),
  tr_tr: () => open(require('./tables/tr_tr.json'), null),
  en_uk: () => open(require('./tables/en_uk.json'), load.en_us()),
  en_ae: () => open(require('./tables/en_ae.json'), load.en_us()),
  en_tr: () => open(require('./tables/en_tr.json'), load.en_us()),
};

export function hasTable(locale: string): locale is LocaleId {
  return Object.hasOwn(load, locale);
}

/** The built-in texts of a locale. They enter memory only when they are first asked for. */
export function loadTable(locale: LocaleId): Table {
  return load[locale]();
}
