import { plural, type TranslateFn, toBcp47 } from '@/localization';

type CountFormatter = (count: number) => string;

/** Making one is slow on a phone, and every row of a list needs it. */
const formatters = new Map<string, CountFormatter>();

export function createCountFormatter(locale: string): CountFormatter {
  const known = formatters.get(locale);
  if (known) return known;
  const { format } = new Intl.NumberFormat(toBcp47(locale));
  formatters.set(locale, format);
  return format;
}

export type CountedThing = 'module' | 'video' | 'question' | 'concept';

/** The word alone, such as "videos". */
export const countLabel = (t: TranslateFn, thing: CountedThing, count: number): string =>
  plural(t, `v3.learning.count.${thing}`, count);

type CountSentence = 'questionCount' | 'questionsRemaining';

/** A sentence around the number, such as "3 questions left". */
export function countSentence(t: TranslateFn, sentence: CountSentence, count: number): string {
  const number = createCountFormatter(t.locale)(count);
  return plural(t, `v3.learning.item.${sentence}`, count, {
    count: number,
    'count, number': number,
  });
}
