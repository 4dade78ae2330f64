/** Tells a browser in which language the page is, such as "tr-TR": it reads aloud and translates by it. */
export type SetPageLanguage = (tag: string) => void;
