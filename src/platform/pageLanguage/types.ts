/** Tells a browser in which language the page is, such as "tr": it reads aloud and translates by it. */
export type SetPageLanguage = (language: string) => void;
