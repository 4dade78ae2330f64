import { cutNesting } from './cutNesting';

it.each([
  ['lists', `${'- '.repeat(1500)}deep`, `${'- '.repeat(12)}deep`],
  ['numbered lists and quotes', `a\n${'1. >'.repeat(1500)} deep`, `a\n${'1. >'.repeat(6)} deep`],
])('cuts %s off', (_, markdown, cut) => expect(cutNesting(markdown)).toBe(cut));

it.each([`- - 1. > a\n  - b`, '* '.repeat(20), `${'-'.repeat(40)} a`, `${'5 - '.repeat(20)}`])(
  'leaves %j alone',
  (markdown) => expect(cutNesting(markdown)).toBe(markdown),
);
