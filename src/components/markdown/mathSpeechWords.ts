import type { Translate } from '@/localization';

const WORDS = [
  'fraction',
  'squareRoot',
  'nthRoot',
  'squared',
  'cubed',
  'power',
  'subscript',
  'absolute',
  'lowerBound',
  'upperBound',
  'degrees',
  'plus',
  'minus',
  'times',
  'divide',
  'equals',
  'notEquals',
  'lessThan',
  'greaterThan',
  'lessOrEqual',
  'greaterOrEqual',
  'plusMinus',
  'approximately',
  'infinity',
  'openParen',
  'closeParen',
  'integral',
  'sum',
  'limit',
  'approaches',
  'sine',
  'cosine',
  'tangent',
  'cotangent',
  'logarithm',
  'naturalLogarithm',
] as const;

const GREEK_LETTERS = [
  'alpha',
  'beta',
  'gamma',
  'delta',
  'epsilon',
  'theta',
  'lambda',
  'mu',
  'pi',
  'sigma',
  'phi',
  'omega',
] as const;

export type MathWord = (typeof WORDS)[number];
export type GreekLetter = (typeof GREEK_LETTERS)[number];
export type MathSpeechWords = Record<MathWord, string> & { greek: Record<GreekLetter, string> };

function record<Name extends string>(names: readonly Name[], say: (name: Name) => string) {
  return Object.fromEntries(names.map((name) => [name, say(name)])) as Record<Name, string>;
}

/** How formulas are read aloud; the places for their parts stay open. */
export const mathSpeechWords = (t: Translate): MathSpeechWords => ({
  ...record(WORDS, (word) => t(`v3.a11y.math.${word}`)),
  greek: record(GREEK_LETTERS, (letter) => t(`v3.a11y.math.greek.${letter}`)),
});
