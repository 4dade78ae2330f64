/** One entry of the phone's language list, such as "en-GB" with its parts "en" and "GB". */
export type PhoneLocale = {
  languageTag: string;
  languageCode: string | null;
  regionCode: string | null;
};
