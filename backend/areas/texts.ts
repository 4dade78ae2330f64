import { checkFields, text } from '../answers';
import type { Area } from '../world';

/** Texts that replace built-in ones at run time; none are changed here. */
export const texts: Area = (api) => {
  api.get('/translations/projects/tovrin-v3-mobile/translations/', (c) => {
    checkFields(c.req.query(), { current_version: text });
    return c.json({ translations: { 'en-US': [], 'tr-TR': [] } });
  });
};
