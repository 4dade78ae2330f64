import type { Translate, TranslateOptions } from './engine';
import type { TranslationKey } from './tables/translationKey';

/** What has one text for one thing and another for several. */
export type PluralKey = TranslationKey extends infer Key
  ? Key extends `${infer Name}_other`
    ? Name
    : never
  : never;

/** The text for one or for several. `values` may write the count in another way. */
export function plural(
  t: Translate,
  key: PluralKey,
  count: number | null | undefined,
  values?: TranslateOptions,
): string {
  const form = count === 1 ? (`${key}_one` as TranslationKey) : (`${key}_other` as const);
  return t(form, { count, ...values });
}
