import type { SetPageLanguage } from './types';

export const setPageLanguage: SetPageLanguage = (tag) => {
  document.documentElement.lang = tag;
};
