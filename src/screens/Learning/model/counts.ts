import { type TranslateFn, toBcp47 } from '@/localization';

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
  t(count === 1 ? `v3.learning.count.${thing}_one` : `v3.learning.count.${thing}_other`);

type CountSentence = 'questionCount' | 'questionsRemaining';

/** A sentence around the number, such as "3 questions left". */
export function countSentence(t: TranslateFn, sentence: CountSentence, count: number): string {
  const number = createCountFormatter(t.locale)(count);
  const key = `v3.learning.item.${sentence}` as const;
  return t(count === 1 ? `${key}_one` : `${key}_other`, {
    count: number,
    'count, number': number,
  });
}
