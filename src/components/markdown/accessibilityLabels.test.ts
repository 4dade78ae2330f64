import { translateIn } from '@/localization';
import { mountLocale } from '@/localization/engine';
import { buildMarkdownAccessibilityLabels } from './accessibilityLabels';

const en = translateIn('en_us');
const tr = translateIn('tr_tr');
const equation = (markdown: string, t = en, options = {}) =>
  buildMarkdownAccessibilityLabels(t, markdown, options).math?.equation;

test('leaves the places that the view fills', () => {
  const { list, table } = buildMarkdownAccessibilityLabels(en, '');
  expect(list?.orderedItem).toBe('List item {n}');
  expect(table?.row).toBe('Row {n}: {content}');
});

test.each([
  ['x^2 + 3', 'x squared plus 3'],
  ['\\frac{12 - 8}{2} = 2 \\text{ m}', '12 minus 8 over 2 equals 2 m'],
  ['\\sqrt[3]{x_1} \\le 0{,}5', 'root 3 of x sub 1 is less than or equal to 0,5'],
  ['\\int_0^1 x^{10}\\,dx', 'integral from 0 to 1 x to the power of 10 d x'],
  ['\\left|x\\right| = 37^\\circ', 'absolute value of x equals 37 degrees'],
  ['\\lim_{x \\to 0} \\sin \\pi', 'limit x approaches 0 sine pi'],
])('reads %s aloud', (latex, spoken) => {
  expect(equation(`Bak:\n\n$$${latex}$$`)).toBe(`Equation: ${spoken}`);
});

test('reads a formula in the language of the app', () => {
  mountLocale('tr_tr');
  expect(equation('$$a^2$$', tr)).toBe('Denklem: a kare');
});

test.each(['\\begin{cases} x \\end{cases}', '\\frac{1', '{'.repeat(50_000)])(
  'leaves a formula that it does not know as written',
  (latex) => {
    expect(equation(`$$${latex}$$`)).toBe(`Equation: ${latex}`);
  },
);

test('speaks only a formula that can be meant', () => {
  expect(equation('$$x$$ ve $$x$$')).toBe('Equation: x');
  expect(equation('$$x$$ ve $$y$$')).toBe('Equation: {latex}');
  expect(equation('satır içi $x$')).toBe('Equation: {latex}');
  expect(equation('```\n$$x$$\n```')).toBe('Equation: {latex}');
  expect(equation('$$x$$', en, { streaming: true })).toBe('Equation: {latex}');
});
