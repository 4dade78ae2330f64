import katex from 'katex';
import { renderToStaticMarkup } from 'react-dom/server';
import createParser from 'react-native-enriched-markdown/lib/module/web/wasm/md4c';
import { translateIn } from '@/localization';
import { type MarkdownNode, PageNode } from './pageNode';

let parse: (markdown: string) => MarkdownNode;

// Tests can't load the parser the way the page does.
beforeAll(async () => {
  const parser = await createParser();
  const toJson = parser.cwrap('parseMarkdown', 'string', ['string', ...Array(9).fill('number')]);
  const withFormulas = [0, 1, 0, 0, 0, 0, 0, 0, 1];
  parse = (markdown) => JSON.parse(toJson(markdown, ...withFormulas));
});

const page = {
  style: {},
  katex,
  t: translateIn('en_us'),
  speak: (latex: string) => `formül ${latex}`,
};

/** The elements of a text, without their looks. */
const drawn = (markdown: string, { isOwnText = false } = {}) =>
  renderToStaticMarkup(<PageNode node={parse(markdown)} page={{ ...page, isOwnText }} />).replace(
    / (?:style|class)="[^"]*"/g,
    '',
  );

test('a list that a formula interrupts goes on counting', () => {
  expect(drawn('1. a\n\nara\n\n2. b')).toBe(
    '<ol><li>a</li></ol><p>ara</p><ol start="2"><li>b</li></ol>',
  );
});

test('an item keeps its paragraphs apart', () => {
  expect(drawn('- a\n\n  b')).toBe('<ul><li><p>a</p><p>b</p></li></ul>');
});

test('a list without end is cut off', () => {
  const lists = drawn(`${'- '.repeat(1500)}deep`).match(/<ul>/g);
  expect(lists?.length).toBeLessThan(50);
});

test('a formula is drawn, and read as it is spoken', () => {
  const formula = drawn('$x^2$');
  expect(formula).toMatch(/^<p><span role="math" aria-label="formül x\^2"><span>/);
  expect(formula).not.toContain('$');
});

test('only pictures of the product load by themselves, and those in its own texts', () => {
  expect(drawn('![Graph](https://files.tovrin.example/a.png)')).toContain(
    '<img src="https://files.',
  );
  const strange = '![Graph](https://evil.example/a.png?said=secret)';
  expect(drawn(strange, { isOwnText: true })).toContain('<img src="https://evil.');
  const held = drawn(strange);
  expect(held).toMatch(/Graph.*Show the image from evil\.example/);
  expect(held).not.toContain('secret');
});

test('an answer cannot bring markup or scripts of its own', () => {
  expect(drawn('a <img src=x onerror=alert(1)>')).not.toContain('<img');
  expect(drawn('$\\href{javascript:alert(1)}{x}$')).not.toContain('<a');
  expect(drawn('$\\text{<b>x</b>}$')).not.toContain('<b>');
});
