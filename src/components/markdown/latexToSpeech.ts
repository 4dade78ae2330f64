import { fillPlaceholders } from '@/localization/placeholders';
import type { GreekLetter, MathSpeechWords, MathWord } from './mathSpeechWords';

const WORD_OF: Readonly<Record<string, MathWord>> = {
  '+': 'plus',
  '-': 'minus',
  '\\pm': 'plusMinus',
  '*': 'times',
  '\\times': 'times',
  '\\cdot': 'times',
  '/': 'divide',
  '\\div': 'divide',
  '=': 'equals',
  '\\ne': 'notEquals',
  '\\neq': 'notEquals',
  '<': 'lessThan',
  '\\lt': 'lessThan',
  '>': 'greaterThan',
  '\\gt': 'greaterThan',
  '\\le': 'lessOrEqual',
  '\\leq': 'lessOrEqual',
  '\\ge': 'greaterOrEqual',
  '\\geq': 'greaterOrEqual',
  '\\approx': 'approximately',
  '\\infty': 'infinity',
  '(': 'openParen',
  ')': 'closeParen',
  '\\to': 'approaches',
  '\\rightarrow': 'approaches',
  '\\int': 'integral',
  '\\sum': 'sum',
  '\\lim': 'limit',
  '\\sin': 'sine',
  '\\cos': 'cosine',
  '\\tan': 'tangent',
  '\\cot': 'cotangent',
  '\\log': 'logarithm',
  '\\ln': 'naturalLogarithm',
};

const WITH_BOUNDS = new Set(['\\int', '\\sum']);
const SPACES = /^\\(?:[,;:! ]|q?quad|left|right|displaystyle|limits)$/;
const PLAIN_TEXT = /^\\(?:text|mathrm|operatorname)\{(.*)\}$/;
const TOKENS = /\\(?:text|mathrm|operatorname)\{[^{}]*\}|\\[a-zA-Z]+|\\.|\S/g;
const DIGIT = /^[\d.,]$/;

/** Reads a formula aloud in the words' language; one with parts it doesn't know stays as written. */
export function latexToSpeech(latex: string, words: MathSpeechWords): string {
  const source = latex.replaceAll('{,}', ',').replaceAll('{\\circ}', '\\circ');
  const tokens = (source.match(TOKENS) ?? []).filter((token) => !SPACES.test(token));

  const say = (word: MathWord, values: Record<string, string> = {}) =>
    fillPlaceholders(words[word], values);

  const skip = (token: string) => {
    if (tokens[0] !== token) return false;
    tokens.shift();
    return true;
  };

  const readUntil = (end: string): string => {
    const parts: string[] = [];
    while (!skip(end)) {
      if (tokens.length === 0) throw new Error('Unknown formula');
      parts.push(readTerm(end));
    }
    return parts.join(' ');
  };

  /** What a command or a script takes: a group in braces, or one sign. */
  const readArgument = (): string => (skip('{') ? readUntil('}') : readSign());

  const readSign = (): string => {
    const token = tokens.shift();
    if (token === undefined) throw new Error('Unknown formula');
    if (token === '{') return readUntil('}');
    if (token === '|') return say('absolute', { value: readUntil('|') });
    if (token === '\\frac' || token === '\\dfrac') {
      return say('fraction', { numerator: readArgument(), denominator: readArgument() });
    }
    if (token === '\\sqrt') {
      const index = skip('[') ? readUntil(']') : undefined;
      const radicand = readArgument();
      return index ? say('nthRoot', { index, radicand }) : say('squareRoot', { radicand });
    }
    const word = WORD_OF[token];
    if (word) return words[word];
    const text = PLAIN_TEXT.exec(token)?.[1];
    if (text !== undefined) return text.trim();
    if (!token.startsWith('\\')) return token;
    const letter = token.slice(1).toLowerCase();
    if (letter in words.greek) return words.greek[letter as GreekLetter];
    throw new Error('Unknown formula');
  };

  const readPower = (base: string): string => {
    if (skip('\\circ')) return say('degrees', { value: base });
    const exponent = readArgument();
    if (exponent === '2') return say('squared', { base });
    return exponent === '3' ? say('cubed', { base }) : say('power', { base, exponent });
  };

  /** A sign or number with the scripts that follow it; `end` closes the group around it. */
  const readTerm = (end?: string): string => {
    const [head = ''] = tokens;
    let spoken = readSign();
    while (DIGIT.test(head) && tokens[0] && tokens[0] !== end && DIGIT.test(tokens[0])) {
      spoken += tokens.shift();
    }
    while (tokens[0] === '_' || tokens[0] === '^') {
      const isPower = tokens.shift() === '^';
      if (WITH_BOUNDS.has(head)) {
        const value = readArgument();
        spoken += ` ${say(isPower ? 'upperBound' : 'lowerBound', { value })}`;
      } else if (isPower) spoken = readPower(spoken);
      else if (head === '\\lim') spoken += ` ${readArgument()}`;
      else spoken = say('subscript', { base: spoken, index: readArgument() });
    }
    return spoken;
  };

  try {
    const parts: string[] = [];
    while (tokens.length > 0) parts.push(readTerm());
    return parts.join(' ');
  } catch {
    return latex;
  }
}
